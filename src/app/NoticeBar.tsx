import { useLayoutEffect, useRef } from 'react';
import { useStream } from '../core/bloc/hooks.ts';
import type { Page } from '../core/navigation/navigator.ts';
import { snackBar } from '../ui/dialogs/snackBar.ts';
import css from './NoticeBar.module.css';

/** Stays readable over an open dialog, but not on another page. */
export function NoticeBar({ page }: { page: Page | undefined }) {
  const latest = useStream(snackBar, null);
  const notice = latest?.page === page ? latest : null;
  const place = useRef<HTMLDivElement>(null);
  useLayoutEffect(() => {
    if (notice) liftOffButtons(place.current!);
  }, [notice]);
  return (
    <div ref={place} className={css.place} role="status" data-react-aria-top-layer="true">
      {notice && <div className={css.notice}>{notice.text}</div>}
    </div>
  );
}

/**
 * Puts the notice as near to the lower edge as it can be without hiding a button. Where there is no such place, it
 * stays at the edge.
 */
function liftOffButtons(place: HTMLElement): void {
  place.style.translate = '';
  const { top, right, bottom, left } = place.getBoundingClientRect();
  const buttons = [...document.querySelectorAll('button, a, input, textarea')]
    // The menu counts already while its page, which has just come back, is still closed.
    .filter(
      (button) =>
        !button.closest('[aria-hidden=true]') && (button.closest('nav') || !button.closest('[inert]')),
    )
    .map((button) => button.getBoundingClientRect())
    .filter((button) => button.right > left && button.left < right);
  for (let lift = 0; lift < top; lift += 4) {
    if (buttons.some((button) => button.bottom > top - lift && button.top < bottom - lift)) continue;
    place.style.translate = `0 ${-lift}px`;
    return;
  }
}
