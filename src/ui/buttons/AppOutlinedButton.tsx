import { Button } from 'react-aria-components/Button';
import { type Deciding, refuseHaste } from './refuseHaste.ts';
import css from './AppOutlinedButton.module.css';
import hit from './target.module.css';

interface AppOutlinedButtonProps extends Deciding {
  label: string;
  /** Without it the button is disabled. */
  onPress?: (() => void) | null;
}

/** A further action on the result card. */
export function AppOutlinedButton({ label, onPress, decides }: AppOutlinedButtonProps) {
  return (
    <Button
      ref={decides ? refuseHaste : undefined}
      className={`${hit.target} ${css.button}`}
      isDisabled={!onPress}
      onPress={() => onPress?.()}
    >
      {label}
    </Button>
  );
}
