import { scrollBehavior } from '../motion.ts';

let isLeading = false;

/** True while `leadToFirstError` moves the focus: a field that the customer goes to by himself forgets its errors. */
export const isLedToError = (): boolean => isLeading;

/** A long form may hide what is wrong above the button; a screen reader reads it with the field that gets the focus. */
export function leadToFirstError(): void {
  const wrong = document.querySelectorAll('[data-field-error]');
  const first = [...wrong].find((field) => !field.closest('[inert], [aria-hidden=true]'));
  const controls = first?.querySelectorAll<HTMLElement>('input, textarea, button') ?? [];
  isLeading = true;
  [...controls].find((control) => !control.closest('[aria-hidden=true]'))?.focus({ preventScroll: true });
  isLeading = false;
  if (!first) return;
  const show = () => first.scrollIntoView({ block: 'nearest', behavior: scrollBehavior() });
  show();
  // At the end of a page there is room to scroll only once the error has unfolded.
  const unfolded = first.getAnimations({ subtree: true }).map(({ finished }) => finished);
  void Promise.allSettled(unfolded).then(show);
}
