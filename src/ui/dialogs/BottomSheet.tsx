import { type PointerEvent, type ReactNode, useRef } from 'react';
import { Dialog, Modal, ModalOverlay } from 'react-aria-components/Modal';
import css from './BottomSheet.module.css';
import { type OverlayProps, useOverlay } from './useOverlay';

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
      <Modal ref={sheet} className={css.sheet}>
        <div className={css.handle} {...pull} />
        <Dialog className={css.dialog} aria-label={label}>
          {children}
        </Dialog>
      </Modal>
    </ModalOverlay>
  );
}

/** Moves the sheet with the finger; below a quarter of its height it goes. */
function usePull(sheet: { readonly current: HTMLDivElement | null }, close: () => void) {
  const start = useRef<number | null>(null);

  function move(event: PointerEvent): void {
    if (start.current === null || !sheet.current) return;
    sheet.current.style.translate = `0 ${Math.max(event.clientY - start.current, 0)}px`;
  }

  function release(event: PointerEvent): void {
    if (start.current === null || !sheet.current) return;
    const distance = event.clientY - start.current;
    start.current = null;
    if (event.type === 'pointerup' && distance > sheet.current.offsetHeight / 4) close();
    else sheet.current.style.translate = '';
  }

  return {
    onPointerDown(event: PointerEvent) {
      event.currentTarget.setPointerCapture(event.pointerId);
      start.current = event.clientY;
    },
    onPointerMove: move,
    onPointerUp: release,
    onPointerCancel: release,
  };
}
