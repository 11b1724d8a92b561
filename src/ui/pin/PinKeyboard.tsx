import type { ReactNode } from 'react';
import { Button } from 'react-aria-components/Button';
import { Icon } from '../icons/Icon';
import { BiometricTypeIcon } from '../marks/BiometricTypeIcon';
import css from './PinKeyboard.module.css';
import { pinKeys } from './pinCodeBloc';

const digits = ['1', '2', '3', '4', '5', '6', '7', '8', '9'];

interface PinKeyboardProps {
  onKey(key: string): void;
  /** Whether the typed digits are hidden. */
  masked: boolean;
  /** The phone's sensor, such as "fingerprint"; its key stands in the place of the one that deletes. */
  sensor?: string | null;
}

/** The numeric keypad. */
export function PinKeyboard({ onKey, masked, sensor }: PinKeyboardProps) {
  return (
    <div className={css.keyboard}>
      {digits.map((digit) => (
        <Key key={digit} code={digit} onKey={onKey} />
      ))}
      <Key code={pinKeys.toggleMask} label={masked ? 'Pokaż cyfry' : 'Ukryj cyfry'} onKey={onKey}>
        <Icon name={masked ? 'eye' : 'eye-off'} size={30} />
      </Key>
      <Key code="0" onKey={onKey} />
      {sensor ? (
        <Key code={pinKeys.biometrics} label="Użyj biometrii" className={css.sensor} onKey={onKey}>
          <BiometricTypeIcon types={[sensor]} />
        </Key>
      ) : (
        <Key code={pinKeys.delete} label="Usuń cyfrę" onKey={onKey}>
          <Icon name="backspace" size={30} />
        </Key>
      )}
    </div>
  );
}

interface KeyProps {
  code: string;
  label?: string;
  className?: string;
  onKey(key: string): void;
  children?: ReactNode;
}

/** Counts when the finger comes down: whoever types with two thumbs has the next key down before this one is up. */
function Key({ code, label, className = '', onKey, children = code }: KeyProps) {
  return (
    <Button className={`${css.key} ${className}`} aria-label={label} onPressStart={() => onKey(code)}>
      <span className={css.face}>{children}</span>
    </Button>
  );
}
