import type { CSSProperties, ReactNode } from 'react';
import { type ResultMark, resultColours } from '../marks/resultMark.ts';
import { SuccessIcon } from '../marks/SuccessIcon.tsx';
import { Picture } from '../pictures/Picture.tsx';
import { AppTextLabel } from '../text/AppTextLabel.tsx';
import { AppTextView } from '../text/AppTextView.tsx';
import { useResult } from './useResult.ts';
import css from './ResultScreen.module.css';

interface ResultScreenProps {
  mark: ResultMark;
  title: string;
  message?: string | null;
  /** What was decided on, in white. */
  children: ReactNode;
  /** The one way on. */
  button: ReactNode;
}

/** How something ended that the customer has decided on in time. No message closes it before he has read it. */
export function ResultScreen({ mark, title, message, children, button }: ResultScreenProps) {
  useResult();
  return (
    <main className={css.page}>
      <SuccessIcon className={css.mark} mark={mark} />
      <div className={css.words}>
        <AppTextLabel as="h1" text={title} size={18} align="center" />
        {message && <AppTextView as="p" text={message} size={14} colour="text-2" align="center" />}
      </div>
      <div className={css.card} style={{ '--tone': `var(--${resultColours[mark]})` } as CSSProperties}>
        <Picture className={css.rings} path="resources/images/bg_more.svg" />
        {children}
      </div>
      <div className={css.foot}>{button}</div>
    </main>
  );
}
