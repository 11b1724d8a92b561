import type { ReactNode } from 'react';
import css from './WaitingSign.module.css';

interface WaitingSignProps {
  /**
   * The sign keeps the customer from the whole page. What he waits for may bring the next page, which goes on waiting.
   */
  coversPage?: boolean;
  className?: string;
  children?: ReactNode;
}

/**
 * Holds whatever shows that the customer waits, such as a spinner or grey rows. It fades in only after a moment; right
 * after another sign it goes on where that one was, so that he sees one wait.
 */
export const WaitingSign = ({ coversPage = false, className = '', children }: WaitingSignProps) => (
  <div ref={coversPage ? goOnOverPage : goOn} className={`${css.sign} ${className}`}>
    {children}
  </div>
);

/** What the customer waited for last, in milliseconds. */
let wait = { since: 0, end: -Infinity, isSpinner: false };
/** A pause that is no longer lies between two signs of one wait. */
const pause = 100;

const follow = (coversPage: boolean) => (sign: HTMLElement | null) => {
  const now = performance.now();
  const since = now - wait.end < pause ? wait.since : now;
  const isSpinner = Boolean(sign?.querySelector('[data-spinner]'));
  sign?.style.setProperty('--waited', `${now - since}ms`);
  // Most of what follows a spinner is there a moment later.
  sign?.toggleAttribute('data-other', isSpinner !== wait.isSpinner);
  if (coversPage) wait = { since, end: Infinity, isSpinner };
  return () => {
    wait = { since, end: performance.now(), isSpinner };
  };
};

const goOn = follow(false);
const goOnOverPage = follow(true);
