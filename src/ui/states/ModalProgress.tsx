import { createContext, type ReactNode, useEffect, useLayoutEffect, useRef, useState } from 'react';
import { useFrameLater } from '../../core/frameLater.ts';
import { usePage } from '../../core/navigation/page.ts';
import { arrivalTime } from '../motion.ts';
import { AppProgressIndicator } from './AppProgressIndicator.tsx';
import { WaitingSign } from './WaitingSign.tsx';
import css from './ModalProgress.module.css';

/** Whether the page waits for something. A view that shows so itself has `data-waiting`; the overlay is then unseen. */
export const WaitingContext = createContext(false);

interface ModalProgressProps {
  busy: boolean;
  /** Milliseconds in which it keeps only taps away, no keys. */
  patience?: number;
  /** For what always takes long, or comes after a dialog: the page would light up between the two. */
  dimsAtOnce?: boolean;
  /** How much of what lies below the overlay hides. */
  opacity?: number;
  className?: string;
  children?: ReactNode;
}

/** Lies over its content while something runs; neither taps nor keys reach what is below. */
export function ModalProgress(props: ModalProgressProps) {
  const { busy, patience = 0, opacity = 0.6, dimsAtOnce, className = '', children } = props;
  const content = useRef<HTMLDivElement>(null);
  const isLong = useLasting(busy, patience);
  useFocusKept(content, isLong);
  const isClosed = useFrameLater(isLong) && isLong;
  const dimming = useDimming(isLong);
  const start = dimsAtOnce ? css.atOnce : children ? css.patient : '';
  return (
    <div className={`${css.frame} ${className}`} aria-busy={busy}>
      <div ref={content} className={css.content} inert={isClosed}>
        <WaitingContext value={dimming === 'on' || dimming === 'held'}>{children}</WaitingContext>
      </div>
      {(busy || dimming === 'held') && <div className={css.shield} />}
      {dimming && (
        <WaitingSign className={[css.overlay, css[dimming], start].filter(Boolean).join(' ')} coversPage>
          <div className={css.veil} style={{ opacity }} />
          <AppProgressIndicator isRaised={Boolean(children)} />
        </WaitingSign>
      )}
    </div>
  );
}

/** True once `isSo` has been true for `time` milliseconds. */
function useLasting(isSo: boolean, time: number): boolean {
  const [hasLasted, setLasted] = useState(false);
  useEffect(() => {
    if (!isSo) setLasted(false);
  }, [isSo]);
  useEffect(() => {
    if (!isSo || !Number.isFinite(time)) return;
    const timer = setTimeout(() => setLasted(true), time);
    return () => clearTimeout(timer);
  }, [isSo, time]);
  return isSo && (time === 0 || hasLasted);
}

/** After the wait the page lights up softly. If that has led to another page, it stays dim until covered. */
function useDimming(isSo: boolean): 'on' | 'held' | 'ending' | null {
  const page = usePage();
  const [wasSo, setWasSo] = useState(isSo);
  useEffect(() => {
    if (isSo) return setWasSo(true);
    const timer = setTimeout(() => setWasSo(false), arrivalTime);
    return () => clearTimeout(timer);
  }, [isSo]);
  if (isSo) return 'on';
  if (!wasSo) return null;
  return page?.isOnTop() === false ? 'held' : 'ending';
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
