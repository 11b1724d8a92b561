import { Modal, ModalOverlay } from 'react-aria-components/Modal';
import { useStream } from '../../core/bloc/hooks.ts';
import { AppProgressIndicator } from '../states/AppProgressIndicator.tsx';
import { waitingOverlay } from './waiting.ts';
import css from './WaitingOverlay.module.css';

export function WaitingOverlay() {
  const isOpen = useStream(waitingOverlay, false);
  return (
    <ModalOverlay className={css.overlay} isOpen={isOpen} isKeyboardDismissDisabled>
      <Modal>
        <AppProgressIndicator />
      </Modal>
    </ModalOverlay>
  );
}
