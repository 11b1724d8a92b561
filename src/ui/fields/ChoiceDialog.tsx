import type { ReactNode } from 'react';
import { Dialog, Modal, ModalOverlay } from 'react-aria-components/Modal';
import { type OverlayProps, useOverlay } from '../dialogs/useOverlay.ts';
import frame from '../dialogs/AppDialog.module.css';
import surface from '../layout/raised.module.css';
import css from './ChoiceDialog.module.css';

interface ChoiceDialogProps extends OverlayProps {
  /** Read out when the dialog opens; what it shows speaks for itself. */
  label: string;
  children: ReactNode;
}

/** A dialog without a title, as wide as the page's content: the choices of a field look as they do in the field. */
export function ChoiceDialog({ label, children, ...overlay }: ChoiceDialogProps) {
  return (
    <ModalOverlay className={`${frame.overlay} ${css.overlay}`} {...useOverlay(overlay)}>
      <Modal className={`${surface.raised} ${frame.modal} ${css.modal}`}>
        <Dialog className={`${frame.dialog} ${css.dialog}`} aria-label={label}>
          {children}
        </Dialog>
      </Modal>
    </ModalOverlay>
  );
}
