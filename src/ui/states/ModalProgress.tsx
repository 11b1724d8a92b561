import { type ReactNode, useLayoutEffect, useRef } from 'react';
import { useFrameLater } from '../../core/frameLater.ts';
import { AppProgressIndicator } from './AppProgressIndicator.tsx';
import css from './ModalProgress.module.css';

interface ModalProgressProps {
  busy: boolean;
  /** How much of what lies below the overlay hides. */
  opacity?: number;
  className?: string;
  children?: ReactNode;
}

/** Lies over its content while something runs; neither taps nor keys reach what is below. */
export function ModalProgress({ busy, opacity = 0.6, className = '', children }: ModalProgressProps) {
  const content = useRef<HTMLDivElement>(null);
  useFocusKept(content, busy);
  const isClosed = useFrameLater(busy) && busy;
  return (
    <div className={`${css.frame} ${className}`} aria-busy={busy}>
      <div ref={content} className={css.content} inert={isClosed}>
        {children}
      </div>
      {busy && (
        <div className={css.overlay}>
          <div className={css.veil} style={{ opacity }} />
          <AppProgressIndicator />
        </div>
      )}
    </div>
  );
}

/** Gives the focus back afterwards: a browser forgets it, without an event, when its place becomes inert. */
function useFocusKept(content: { readonly current: HTMLElement | null }, busy: boolean): void {
  useLayoutEffect(() => {
    const focused = document.activeElement;
    if (!busy || !(focused instanceof HTMLElement) || !content.current?.contains(focused)) return;
    focused.blur();
    return () => focused.focus({ preventScroll: true });
  }, [busy, content]);
}
