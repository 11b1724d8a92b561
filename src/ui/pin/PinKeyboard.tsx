import { type ReactNode, useRef, useState } from 'react';
import { isVirtual } from '../buttons/refuseHaste.ts';
import { Icon } from '../icons/Icon.tsx';
import { BiometricTypeIcon } from '../marks/BiometricTypeIcon.tsx';
import { pinKeys } from './pinCodeBloc.ts';
import css from './PinKeyboard.module.css';

const digits = ['1', '2', '3', '4', '5', '6', '7', '8', '9'];

interface PinKeyboardProps {
  onKey(key: string): void;
  /** A code was refused, and the keys take nothing yet. */
  isResting?: boolean;
  /** Whether the typed digits are hidden. */
  masked: boolean;
  /** The phone's sensor, such as "fingerprint"; its key stands in the place of the one that deletes. */
  sensor?: string | null;
}

/** The numeric keypad. */
export function PinKeyboard({ onKey, isResting, masked, sensor }: PinKeyboardProps) {
  return (
    <div className={css.keyboard} data-resting={isResting || undefined}>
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

/**
 * Counts when the finger comes down: whoever types with two thumbs has the next key down before this one is up,
 * and then the browser makes no click of it.
 */
function Key({ code, label, className = '', onKey, children = code }: KeyProps) {
  const [isDown, setDown] = useState(false);
  const isCounted = useRef(false);
  const release = () => setDown(false);
  return (
    <button
      type="button"
      className={`${css.key} ${className}`}
      aria-label={label}
      data-pressed={isDown || undefined}
      onPointerDown={({ button, nativeEvent }) => {
        if (button !== 0 || isVirtual(nativeEvent)) return;
        isCounted.current = true;
        setDown(true);
        onKey(code);
      }}
      onPointerUp={release}
      onPointerLeave={release}
      onPointerCancel={release}
      onKeyDown={(event) => {
        isCounted.current = false;
        // A held Enter clicks again and again, and would use up every try.
        if (event.repeat) event.preventDefault();
      }}
      onClick={() => {
        // Enter and screen readers only click.
        if (!isCounted.current) onKey(code);
        isCounted.current = false;
      }}
    >
      <span className={css.face}>{children}</span>
    </button>
  );
}
