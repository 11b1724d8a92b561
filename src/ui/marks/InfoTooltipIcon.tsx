import { useEffect, useRef, useState } from 'react';
import { Button } from 'react-aria-components/Button';
import { Popover } from 'react-aria-components/Popover';
import { useBackKey } from '../../core/navigation/backKey.ts';
import { AppIconButton } from '../buttons/AppIconButton.tsx';
import { AppDialog } from '../dialogs/AppDialog.tsx';
import { showDialog } from '../dialogs/showDialog.ts';
import { useOnCovered } from '../dialogs/useOnCovered.ts';
import { typeset } from '../format/texts.ts';
import { Icon } from '../icons/Icon.tsx';
import type { Colour } from '../theme/colour.ts';
import css from './InfoTooltipIcon.module.css';

/** From this length on an explanation needs the room of a dialog. */
const longText = 150;
const label = 'Informacja';

interface InfoTooltipIconProps {
  message: string | null | undefined;
  colour?: Colour;
  className?: string;
}

/** Explains, on a tap, what stands beside it. */
export function InfoTooltipIcon({ message, colour = 'text-1', className = '' }: InfoTooltipIconProps) {
  const text = typeset(message || '---');
  return (
    <span className={`${css.icon} ${className}`} style={{ color: `var(--${colour})` }}>
      {text.length < longText ? (
        <Hint text={text} />
      ) : (
        <AppIconButton icon="info-circle" size={20} label={label} onPress={() => void explain(text)} />
      )}
    </span>
  );
}

/** An open hint holds neither fingers nor keys: the next tap, or Tab, closes it and does what it always does. */
function Hint({ text }: { text: string }) {
  const button = useRef<HTMLButtonElement>(null);
  const [isOpen, setOpen] = useState(false);
  // A tap on the button closes the hint by itself.
  const isElsewhere = (element: Element) => !button.current?.contains(element);
  return (
    <>
      <Button
        ref={button}
        className={css.button}
        aria-label={label}
        aria-expanded={isOpen}
        onPress={() => setOpen(!isOpen)}
      >
        <Icon name="info-circle" size={20} />
      </Button>
      <Popover
        className={css.tooltip}
        triggerRef={button}
        isOpen={isOpen}
        onOpenChange={setOpen}
        isNonModal
        shouldCloseOnInteractOutside={isElsewhere}
        placement="bottom"
        offset={-4}
        containerPadding={20}
      >
        <Explanation text={text} isElsewhere={isElsewhere} close={() => setOpen(false)} />
      </Popover>
    </>
  );
}

interface ExplanationProps {
  text: string;
  isElsewhere: (element: Element) => boolean;
  close: () => void;
}

function Explanation({ text, isElsewhere, close }: ExplanationProps) {
  const box = useRef<HTMLDivElement>(null);
  useBackKey(() => {
    close();
    return true;
  });
  useOnCovered(close);
  // So a screen reader reads it.
  useEffect(() => box.current?.focus({ preventScroll: true }), []);
  useEffect(() => {
    const leave = ({ target }: Event) => {
      if (target instanceof Element && isElsewhere(target) && !box.current?.contains(target)) close();
    };
    document.addEventListener('pointerdown', leave, true);
    return () => document.removeEventListener('pointerdown', leave, true);
  });
  return (
    <div ref={box} className={css.text} role="dialog" aria-label={label} tabIndex={-1}>
      {text}
    </div>
  );
}

function explain(text: string): Promise<void> {
  return showDialog((_close) => <AppDialog title={label} text={text} />);
}
