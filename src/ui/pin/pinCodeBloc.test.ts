/*
 * Types whole rows of keys into a `PinCodeBloc` and checks the last state it published, which
 * tells both what the keypad is to do and which digits it holds. A second test covers the mask,
 * which `reset` takes back to its configured value.
 */
import { expect, it } from 'vitest';
import { PinCodeBloc, type PinCodeChangedState } from './pinCodeBloc.ts';

/** "<" deletes, "*" hides or shows the digits. */
const special: Record<string, string> = { '<': '-1', '*': '-2' };

// Each row holds a name, the number of codes, the keys and the expected state with its digits.
// With '111222<<<<' three deletions empty the second code; the fourth steps back and clears the
// first one whole, where two codes would only lose a digit.
it.each([
  ['one code', 1, '123', 'Completed 123'],
  ['no more than it', 1, '12345', 'Completed 123'],
  ['corrected', 1, '12<23', 'Completed 123'],
  ['nothing to delete', 1, '<12', 'CodeChanged 12'],
  ['hidden meanwhile', 1, '12*', 'VisibilityToggled 12'],
  ['repeated', 2, '123123', 'Completed 123'],
  ['repeated wrongly', 2, '123124', 'Mismatch '],
  ['repeated again', 2, '123124123', 'Completed 123'],
  ['back to the first code', 2, '123<', 'BackToFirstStep 12'],
  ['changed', 3, '111222222', 'ChangeCompleted 222'],
  ['new code repeated wrongly', 3, '111222223', 'Mismatch '],
  ['new code typed anew', 3, '111222223333333', 'ChangeCompleted 333'],
  ['new code is the old one', 3, '111111111', 'SameCode '],
  ['back to the second code', 3, '111222<', 'ToSecondStep 22'],
  ['back to the PIN that still holds', 3, '111222<<<<', 'BackToFirstStep '],
] as const)('%s', (_, count, keys, expected) => {
  const bloc = new PinCodeBloc();
  bloc.configure(3, true, count);
  for (const key of keys) bloc.addKey(special[key] ?? key);
  const state = bloc.currentState as PinCodeChangedState;
  // The class name loses its "Pin" and "State": `PinMismatchState` with no digits reads 'Mismatch
  // ', the space included.
  expect(`${state.constructor.name.replace(/^Pin|State$/g, '')} ${state.digits}`).toBe(expected);
});

it('hides shown digits again with the next code', () => {
  const bloc = new PinCodeBloc();
  bloc.configure(3, true, 1);
  bloc.addKey('1');
  bloc.addKey('-2');
  expect(bloc.currentState?.masked).toBe(false);
  bloc.reset();
  expect(bloc.currentState?.masked).toBe(true);
});
