import type { ReactNode } from 'react';
import { AppTopBar } from '../bars/AppTopBar.tsx';
import { typeset } from '../format/texts.ts';
import { ModalProgress } from '../states/ModalProgress.tsx';
import { AppTextLabel } from '../text/AppTextLabel.tsx';
import css from './PinPage.module.css';

interface PinPageProps {
  title: string;
  /** Which of several steps this is. */
  step?: string;
  heading: string;
  hint: string;
  /** Takes the hint's place: what the customer has to know first. */
  warning?: string | null;
  isBusy?: boolean;
  /** Under the keypad. */
  action?: ReactNode;
  /** The code and its keypad. */
  children: ReactNode;
}

/** A screen on which the customer types a code. */
export function PinPage(props: PinPageProps) {
  const { title, step, heading, hint, warning, isBusy = false, action, children } = props;
  return (
    <ModalProgress busy={isBusy}>
      <AppTopBar title={title} />
      <main className={css.page}>
        <div className={css.words}>
          {step && <AppTextLabel as="p" text={step} size={12} weight={400} colour="text-2" />}
          <AppTextLabel as="h2" text={heading} size={18} align="center" />
          {warning ? (
            <div role="alert">
              <AppTextLabel as="p" text={warning} weight={400} colour="text-error" align="center" />
            </div>
          ) : (
            <p className={css.hint}>{typeset(hint)}</p>
          )}
        </div>
        {children}
        {action && <div className={css.action}>{action}</div>}
      </main>
    </ModalProgress>
  );
}
