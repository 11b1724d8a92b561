import type { ReactNode } from 'react';
import css from './QrCameraFrameView.module.css';

/** The camera's picture, given as the content, with a square that shows where to hold the code. */
export function QrCameraFrameView({ children }: { children: ReactNode }) {
  return (
    <div className={css.view}>
      {children}
      <svg className={css.frame} viewBox="0 0 220 220" aria-hidden="true">
        <path d="M2.5 27.5V2.5H27.5M192.5 2.5H217.5V27.5M217.5 192.5V217.5H192.5M27.5 217.5H2.5V192.5" />
      </svg>
    </div>
  );
}
