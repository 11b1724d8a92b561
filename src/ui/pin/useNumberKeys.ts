import { useLayoutEffect } from 'react';
import { useLatest } from '../../core/bloc/hooks.ts';
import { pinKeys } from './pinCodeBloc.ts';

/** The digits and the backspace of a computer's keyboard work while the keypad is within reach. */
export function useNumberKeys(
  view: { readonly current: HTMLElement | null },
  press: (key: string) => void,
  isActive: boolean,
): void {
  const latest = useLatest(press);
  // A keypad that can be seen takes keys at once.
  useLayoutEffect(() => {
    if (!isActive) return;
    const type = (event: KeyboardEvent) => {
      const key = event.key === 'Backspace' ? pinKeys.delete : event.key;
      const isKey = key === pinKeys.delete || /^[0-9]$/.test(key);
      if (!isKey || event.repeat || event.ctrlKey || event.metaKey || event.altKey) return;
      // Something lies over the keypad: a dialog, another page, a running request.
      if (view.current?.closest('[inert], [aria-hidden="true"]')) return;
      event.preventDefault();
      latest.current(key);
    };
    addEventListener('keydown', type);
    return () => removeEventListener('keydown', type);
  }, [isActive, latest, view]);
}
