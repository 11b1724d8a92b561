import { AppTextButton } from '../buttons/AppTextButton.tsx';
import type { FormControlGroup } from '../forms/formControlGroup.ts';
import { submitAction } from './submitAction.ts';

interface ValidatedActionButtonProps {
  form: FormControlGroup;
  label: string;
  /** Runs once every field is valid. Without it the button is disabled. */
  onPress?: (() => unknown) | null;
  className?: string;
}

/** The flat button that ends a short form. */
export function ValidatedActionButton({ form, label, onPress, className }: ValidatedActionButtonProps) {
  return <AppTextButton className={className} label={label} onPress={submitAction(form, onPress)} />;
}
