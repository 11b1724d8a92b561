import { AppFilledButton } from '../buttons/AppFilledButton.tsx';
import { type SentForm, submitAction } from './submitAction.ts';

interface FormSubmitButtonProps {
  form: SentForm;
  label: string;
  /** Runs once every field is valid. Without it the button is disabled. */
  onSubmit?: (() => unknown) | null;
  className?: string;
}

/** The button at the foot of a form. */
export function FormSubmitButton({ form, label, onSubmit, className }: FormSubmitButtonProps) {
  return <AppFilledButton className={className} label={label} onPress={submitAction(form, onSubmit)} />;
}
