import { createElement } from 'react';
import { beforeEach, expect, it } from 'vitest';
import { screenNavigator } from '../../core/navigation/navigation.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { RestResponse } from '../../core/rest/restResponse.ts';
import { type OpenOverlay, openOverlays } from './showDialog.ts';
import { showGlobalOverlay } from './waiting.ts';

let overlays: readonly OpenOverlay[];
openOverlays.subscribe((open) => {
  overlays = open.filter(({ isOpen }) => isOpen);
});

/** Something that is waited for on a page of its own. */
function wait() {
  void screenNavigator.push(createElement('p'));
  let [left, fail] = [new AbortController().signal, (_: unknown) => {}];
  const outcome = showGlobalOverlay((signal) => {
    left = signal;
    return new Promise((_, reject) => {
      fail = reject;
    });
  }).then(
    () => 'nothing to tell',
    ({ message }: Error) => message,
  );
  return { page: screenNavigator.top, left, fail, outcome };
}

beforeEach(() => {
  screenNavigator.popUntil(() => false);
  void screenNavigator.push(createElement('p'));
});

it('covers each page for itself, and tells nobody how that ended which he no longer waits for', async () => {
  const first = wait();
  expect(overlays.map(({ page }) => page)).toEqual([first.page]);
  screenNavigator.pop();
  expect([await first.outcome, first.left.aborted, overlays]).toEqual(['nothing to tell', true, []]);

  const second = wait();
  first.fail(new Error('too late'));
  await Promise.resolve();
  expect([second.left.aborted, overlays.length]).toEqual([false, 1]);
  second.fail(new Error('no document'));
  expect([await second.outcome, overlays]).toEqual(['no document', []]);
});

it('leaves no page covered, and reports nothing, when the session ends', async () => {
  const waiting = wait();
  waiting.fail(new RestResponse({ exception: new AnswerError(''), isCancelled: true }));
  expect([await waiting.outcome, overlays]).toEqual(['nothing to tell', []]);
});
