import { type ReactNode, useId } from 'react';
import { Dialog, Heading, Modal, ModalOverlay } from 'react-aria-components/Modal';
import { AppTextButton } from '../buttons/AppTextButton.tsx';
import type { Deciding } from '../buttons/refuseHaste.ts';
import { typeset } from '../format/texts.ts';
import { AppTextView } from '../text/AppTextView.tsx';
import { type OverlayProps, useOverlay } from './useOverlay.ts';
import surface from '../layout/raised.module.css';
import css from './AppDialog.module.css';

export interface DialogAction extends Deciding {
  label: string;
  onPress?: (() => void) | null;
}

interface AppDialogProps extends OverlayProps {
  title: string;
  /** What it says or asks; a screen reader reads it out with the title. */
  text?: string;
  /** From the one that changes nothing to the one that the dialog is there for. */
  actions?: readonly DialogAction[];
  /** For lists, whose rows reach from edge to edge. */
  wide?: boolean;
  children?: ReactNode;
}

/** The frame of every dialog. A long content scrolls between title and actions. */
export function AppDialog(props: AppDialogProps) {
  const { title, text, actions = [], wide = false, children, ...overlay } = props;
  const words = useId();
  return (
    <ModalOverlay className={css.overlay} {...useOverlay(overlay)}>
      <Modal className={`${surface.raised} ${css.modal}`}>
        <Dialog className={css.dialog} aria-describedby={text && words}>
          <Heading slot="title" className={css.title}>
            {typeset(title)}
          </Heading>
          <div className={css.content} data-wide={wide || undefined}>
            {text && <AppTextView as="p" id={words} className={css.words} text={text} size={14} />}
            {children}
          </div>
          {actions.length > 0 && (
            <div className={css.actions}>
              {actions.map((action) => (
                <AppTextButton key={action.label} {...action} />
              ))}
            </div>
          )}
        </Dialog>
      </Modal>
    </ModalOverlay>
  );
}
