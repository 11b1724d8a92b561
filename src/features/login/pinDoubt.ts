import { appContext } from '../../core/appContext.ts';
import { workTime } from '../../core/session/doubts.ts';
import { challengeLife } from './loginChallenge.ts';

/** A wrong PIN costs a try, and the old one has opened all that the bank has asked so far. */
export const pinDoubt = 'Nie wiemy, czy bank zmienił Twój kod PIN. Podaj stary, a gdy nie zadziała – nowy.';

/**
 * For a PIN that the bank has accepted. The customer knows it now, unless the bank was still at work on the change of
 * the PIN when it made the challenge that this PIN has opened. `challengeAge`: in milliseconds, where it may be more than
 * that of a login.
 */
export function endPinDoubt(challengeAge = 0): void {
  const context = appContext();
  const age = Math.abs(Date.now() - (context.pinDoubtSince ?? Date.now()));
  if (age > workTime + Math.max(challengeLife, challengeAge)) void context.setPinDoubt(null);
}
