import { type FocusEventHandler, type ReactNode, useId, useLayoutEffect, useRef } from 'react';
import { Button } from 'react-aria-components/Button';
import { useFrameLater } from '../../core/frameLater.ts';
import { useBackKey } from '../../core/navigation/backKey.ts';
import { titleOf } from '../../core/navigation/page.ts';
import { usePull } from '../dialogs/usePull.ts';
import { typeset } from '../format/texts.ts';
import { AppTextLabel } from '../text/AppTextLabel.tsx';
import { PinCodeView, type PinCodeViewProps } from './PinCodeView.tsx';
import { useTapsOn } from './useTapsOn.ts';
import css from './PinEntryPanel.module.css';

interface PinEntryPanelProps
  extends Pick<
    PinCodeViewProps,
    'controller' | 'note' | 'keyboardType' | 'biometrics' | 'onChange' | 'onCode'
  > {
  isOpen: boolean;
  /** The customer closed it. */
  onClose: () => void;
  /** What the PIN is asked for. */
  hint: string;
  /** Takes the hint's place: what the customer has to know first. */
  warning?: string | null;
  /** The page over which the panel slides up. */
  children: ReactNode;
}

/** Asks for the PIN on top of a page. While it is open, nothing of the page is within reach. */
export function PinEntryPanel(props: PinEntryPanelProps) {
  const { isOpen, onClose, hint, warning, note, children, ...code } = props;
  const title = useId();
  // A closed panel is drawn after its page.
  const isDrawn = useFrameLater(true, isOpen) || isOpen;
  const shownNote = useRef(note);
  // A note that changes while the panel slides away would move its keypad.
  if (isOpen) shownNote.current = note;
  const panel = useRef<HTMLDivElement>(null);
  const pull = usePull(panel, onClose);
  const noteFocus = useFocusIn(panel, isOpen);
  useTapsOn(panel);
  useBackKey(() => {
    onClose();
    return true;
  }, isOpen);
  return (
    <div className={css.frame}>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: it only notes where the customer is */}
      <div className={css.page} inert={isOpen} onFocus={noteFocus}>
        {children}
      </div>
      {/* biome-ignore lint/a11y/noStaticElementInteractions: the handle does the same for keys */}
      {/* biome-ignore lint/a11y/useKeyWithClickEvents: the handle does the same for keys */}
      <div className={css.scrim} data-open={isOpen || undefined} onClick={onClose} />
      <div
        ref={panel}
        role="dialog"
        aria-modal="true"
        aria-labelledby={title}
        className={css.panel}
        data-open={isOpen || undefined}
        inert={!isOpen}
        tabIndex={-1}
        onKeyDown={(event) => event.key === 'Escape' && onClose()}
      >
        <div className={css.header} {...pull}>
          <Button className={css.handle} aria-label="Zamknij" onPress={onClose} />
          <AppTextLabel as="h2" id={title} text="Podaj kod PIN" size={18} align="center" />
          <p className={warning ? css.warning : css.hint}>{typeset(warning ?? hint)}</p>
        </div>
        {isDrawn && <PinCodeView {...code} note={shownNote.current} isActive={isOpen} />}
      </div>
    </div>
  );
}

/** Brings the focus into the open panel, and back to where it was on the page. */
function useFocusIn(panel: { readonly current: HTMLElement | null }, isOpen: boolean): FocusEventHandler {
  // The page may have rested between the tap and the panel, and have lost the focus by then.
  const last = useRef<HTMLElement>(null);
  // Before the browser notices that the page has become inert and forgets the focus.
  useLayoutEffect(() => {
    const focused = document.activeElement;
    if (isOpen) panel.current!.focus({ preventScroll: true });
    else if (focused === document.body || panel.current!.contains(focused))
      // A panel that was open from the start has no such place: the focus then begins at the title.
      (last.current ?? titleOf(panel.current!.parentElement))?.focus({ preventScroll: true });
  }, [isOpen, panel]);
  return ({ target }) => {
    last.current = target as HTMLElement;
  };
}
