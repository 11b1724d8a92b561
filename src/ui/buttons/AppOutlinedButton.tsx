import { Button } from 'react-aria-components/Button';
import css from './AppOutlinedButton.module.css';
import hit from './target.module.css';

interface AppOutlinedButtonProps {
  label: string;
  /** Without it the button is disabled. */
  onPress?: (() => void) | null;
}

/** A further action on the result card. */
export function AppOutlinedButton({ label, onPress }: AppOutlinedButtonProps) {
  return (
    <Button className={`${hit.target} ${css.button}`} isDisabled={!onPress} onPress={() => onPress?.()}>
      {label}
    </Button>
  );
}
