import { appLogger } from '../../core/log.ts';
import type { FormControlGroup } from '../forms/formControlGroup.ts';
import { leadToFirstError } from './firstError.ts';

/** What a button needs of the form that it sends. */
export type SentForm = Pick<FormControlGroup, 'post' | 'validate'>;

/**
 * What a form's button does: it checks every field, and runs the action when all are well. While that lasts the
 * fields take no input and a second press does nothing; an action that answers a promise lasts until it is kept.
 */
export function submitAction(
  form: SentForm,
  action: (() => unknown) | null | undefined,
): (() => void) | null {
  async function submit(): Promise<void> {
    // Closes the phone's keyboard. A button keeps the focus, so that nobody loses his place.
    const focused = document.activeElement;
    if (focused instanceof HTMLInputElement || focused instanceof HTMLTextAreaElement) focused.blur();
    try {
      await form.post(async () => {
        if (await form.validate()) await action?.();
        else requestAnimationFrame(leadToFirstError);
      });
    } catch (error) {
      appLogger().severe('Error while submitting a form:', error);
    }
  }

  return action ? () => void submit() : null;
}
