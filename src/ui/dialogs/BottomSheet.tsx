import { type ReactNode, useRef } from 'react';
import { Dialog, Modal, ModalOverlay } from 'react-aria-components/Modal';
import { type OverlayProps, useOverlay } from './useOverlay.ts';
import { usePull } from './usePull.ts';
import surface from '../layout/raised.module.css';
import css from './BottomSheet.module.css';

interface BottomSheetProps extends OverlayProps {
  /** Read out when the sheet opens. */
  label: string;
  children: ReactNode;
}

/** A panel that slides up over the page. Pulling it down by its handle closes it. */
export function BottomSheet({ label, children, ...overlay }: BottomSheetProps) {
  const control = useOverlay(overlay);
  const sheet = useRef<HTMLDivElement>(null);
  const pull = usePull(sheet, () => control.onOpenChange(false));
  return (
    <ModalOverlay className={css.overlay} {...control}>
      <Modal ref={sheet} className={`${surface.raised} ${css.sheet}`}>
        <div className={css.handle} {...pull} />
        <Dialog className={css.dialog} aria-label={label}>
          {children}
        </Dialog>
      </Modal>
    </ModalOverlay>
  );
}
