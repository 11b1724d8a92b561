import { useContext } from 'react';
import { Modal, ModalOverlay } from 'react-aria-components/Modal';
import { useBackKey } from '../../core/navigation/backKey.ts';
import { AppProgressIndicator } from '../states/AppProgressIndicator.tsx';
import { OverlayContext } from './useOverlay.ts';
import css from './WaitingOverlay.module.css';

/** Lies over a page whose customer waits for something. The back key ends that, and does there what it always does. */
export function WaitingOverlay() {
  const { isOpen, close } = useContext(OverlayContext);
  useBackKey(() => {
    close();
    return false;
  }, isOpen);
  return (
    <ModalOverlay className={css.overlay} isOpen={isOpen} isKeyboardDismissDisabled>
      <Modal>
        <AppProgressIndicator isRaised />
      </Modal>
    </ModalOverlay>
  );
}
