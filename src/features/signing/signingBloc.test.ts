import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { AuthorizationButton } from '../../api/signing.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { RestResponse } from '../../core/rest/restResponse.ts';
import { findDoubt } from '../../core/session/doubts.ts';
import { appStorage } from '../../core/storage.ts';
import { type Outcome, unknown } from './outcome.ts';
import { SigningBloc, SigningRefusedState } from './signingBloc.ts';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const after = <T>(seconds: number, answer: T) =>
  new Promise<T>((resolve) => setTimeout(resolve, seconds * 1000, answer));

it('what the page finds out while he tries again ends the doubt for good', async () => {
  const lost = new RestResponse({ exception: new AnswerError('Cut off.') });
  const finish = vi.fn().mockRejectedValueOnce(lost);
  const askOutcome = vi.fn(async (): Promise<Outcome> => unknown);
  const signing = new SigningBloc({
    authorization: { type: 1, id: 1 },
    whereToLook: 'historię',
    started: { signType: 'Z', challenge: null },
    finish,
    askOutcome,
  });
  await signing.askForProof();
  expect(signing.doubt).toBeTruthy();

  askOutcome.mockImplementationOnce(() => after(1, { is: 'refused' }));
  await vi.advanceTimersByTimeAsync(2000);
  finish.mockImplementationOnce(async () => Promise.reject(await after(2, new Error('Already decided.'))));
  const secondTry = signing.askForProof();
  await vi.advanceTimersByTimeAsync(2000);
  await secondTry;
  expect(signing.currentState).toBeInstanceOf(SigningRefusedState);
  expect(signing.awaitsOutcome).toBe(false);
  expect(findDoubt()).toBeNull();
  signing.dispose();
});

it('a phone whose storage never answers can pay', async () => {
  vi.spyOn(appStorage, 'write').mockReturnValueOnce(new Promise(() => {}));
  const finish = vi.fn(async () => {});
  const signing = new SigningBloc({
    authorization: { type: 1, id: 1 },
    whereToLook: 'historię',
    started: { signType: 'Z', challenge: null },
    finish,
  });
  void signing.askForProof();
  await vi.advanceTimersByTimeAsync(1000);
  expect(finish).toHaveBeenCalledOnce();
  signing.dispose();
});

it.each([null, '', 'signLater'])(
  'a way on that nobody knows is no button, and the customer reads why: %j',
  (name) => {
    const buttons = [new AuthorizationButton({ available: true, name })];
    const signing = new SigningBloc({ authorization: { type: 1, id: 1, buttons }, whereToLook: '' });
    expect(signing.buttons).toEqual([]);
    expect(signing.refusalOf('create')).toBe('Nie można wykonać wybranej operacji.');
    signing.dispose();
  },
);
