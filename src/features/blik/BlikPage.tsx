import type { ReactNode } from 'react';
import { CardContainer } from '../../ui/layout/CardContainer.tsx';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { Picture } from '../../ui/pictures/Picture.tsx';
import css from './BlikPage.module.css';

interface BlikPageProps {
  title: string;
  /** Stands over the card. */
  hint?: ReactNode;
  /** What is on the card. */
  children: ReactNode;
  /** Stands under the card: what the customer can do next. */
  action?: ReactNode;
}

/** One card in the middle of every BLIK page. It stays where it is when the code turns into a payment. */
export function BlikPage({ title, hint, children, action }: BlikPageProps) {
  return (
    <ScreenFrame title={title} className={css.page} footer={<div className={css.action}>{action}</div>}>
      <div className={css.middle}>
        {hint}
        <CardContainer className={css.card}>
          <Picture
            className={css.logo}
            path="resources/images/logo_blik.png"
            label="BLIK"
            width={69}
            height={69}
          />
          {children}
        </CardContainer>
      </div>
    </ScreenFrame>
  );
}
