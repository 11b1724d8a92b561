import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { HoldingBloc } from '../../core/bloc/blocBase.ts';
import {
  nothingYet,
  type PageState,
  PageStateContent,
  PageStateError,
  PageStateLoading,
} from '../../core/lists/pageState.ts';
import { pageStates } from './usePageState.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

class List extends HoldingBloc<PageState> {}

const rows = new PageStateContent({ ...nothingYet, items: ['row'] });
const others = new PageStateContent({ ...nothingYet, items: ['other'] });
const bare = new PageStateLoading(nothingYet);
const failed = new PageStateError(nothingYet, 'Kod 17.');

it.each([
  ['the first rows are waited for with nothing else', [bare, 500, rows], [rows]],
  ['the old rows stay until the new ones are there', [rows, bare, 150, others], [rows, others]],
  ['grey rows take the place of the old ones when the new ones take long', [rows, bare, 350], [rows, bare]],
  ['grey rows do not flash', [rows, bare, 350, others, 50], [rows, bare]],
  ['grey rows go once they have stood for a moment', [rows, bare, 350, others, 200], [rows, bare, others]],
  ['a new try after a failure shows at once', [failed, bare, 200, failed], [failed, bare, failed]],
])('%s', async (_, steps, expected) => {
  const bloc = new List();
  const shown: PageState[] = [];
  pageStates(bloc).subscribe((state) => shown.push(state));
  for (const step of steps) {
    if (typeof step === 'number') await vi.advanceTimersByTimeAsync(step);
    else bloc.addState(step);
    await vi.advanceTimersByTimeAsync(0);
  }
  expect(shown).toEqual(expected);
});
