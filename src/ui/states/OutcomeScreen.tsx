import type { CSSProperties, ReactNode } from 'react';
import { type Outcome, outcomeColours } from '../marks/outcome.ts';
import { SuccessIcon } from '../marks/SuccessIcon.tsx';
import { Picture } from '../pictures/Picture.tsx';
import { AppTextLabel } from '../text/AppTextLabel.tsx';
import { AppTextView } from '../text/AppTextView.tsx';
import { useResult } from './useResult.ts';
import css from './OutcomeScreen.module.css';

interface OutcomeScreenProps {
  outcome: Outcome;
  title: string;
  message?: string | null;
  /** What was decided on, in white. */
  children: ReactNode;
  /** The one way on. */
  button: ReactNode;
}

/** How something ended that the customer has decided on in time. No message closes it before he has read it. */
export function OutcomeScreen({ outcome, title, message, children, button }: OutcomeScreenProps) {
  useResult();
  return (
    <main className={css.page}>
      <SuccessIcon className={css.mark} outcome={outcome} />
      <div className={css.words}>
        <AppTextLabel as="h1" text={title} size={18} align="center" />
        {message && <AppTextView as="p" text={message} size={14} colour="text-2" align="center" />}
      </div>
      <div className={css.card} style={{ '--tone': `var(--${outcomeColours[outcome]})` } as CSSProperties}>
        <Picture className={css.rings} path="resources/images/bg_more.svg" />
        {children}
      </div>
      <div className={css.foot}>{button}</div>
    </main>
  );
}
