import type { ReactNode } from 'react';
import { AppTopBar, type AppTopBarProps } from '../bars/AppTopBar.tsx';
import css from './ScreenFrame.module.css';

interface ScreenFrameProps extends AppTopBarProps {
  /** Stays at the lower edge while the content scrolls. */
  footer?: ReactNode;
  /** For the scrolling part. */
  className?: string;
  children: ReactNode;
}

/** An ordinary screen: its bar, what scrolls below it, and what stays under that. */
export function ScreenFrame({ footer, className = '', children, ...bar }: ScreenFrameProps) {
  return (
    <>
      <AppTopBar {...bar} />
      <main className={`${css.body} ${className}`}>{children}</main>
      {footer && <footer className={css.footer}>{footer}</footer>}
    </>
  );
}
