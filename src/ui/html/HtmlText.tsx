import { type MouseEvent, useLayoutEffect, useRef } from 'react';
import { appLogger } from '../../core/log.ts';
import { type PageHandle, usePage } from '../../core/navigation/page.ts';
import { stripHtml } from '../format/texts.ts';
import { followLink, tellNoBrowser } from '../links/openLink.ts';
import { cleanHtml } from './cleanHtml.ts';
import css from './HtmlText.module.css';

interface HtmlTextProps {
  html: string | null | undefined;
  className?: string;
}

/** A formatted text from the bank. Its links open outside the application. */
export function HtmlText({ html, className = '' }: HtmlTextProps) {
  const box = useRef<HTMLDivElement>(null);
  // Before the frame is drawn: a text that came later would push away what follows it.
  useLayoutEffect(() => box.current?.replaceChildren(contentOf(html)), [html]);
  const page = usePage();
  const isPlain = !/<[a-z]/i.test(html ?? '');
  return (
    // biome-ignore lint/a11y: the links inside are the controls; this only hears of their use.
    <div
      ref={box}
      className={`${css.text} ${isPlain ? css.plain : ''} ${className}`}
      onClick={(event) => followInside(event, page)}
      onAuxClick={(event) => followInside(event, page)}
    />
  );
}

function contentOf(html: string | null | undefined): Node | string {
  try {
    return cleanHtml(html ?? '');
  } catch (error) {
    appLogger().severe('Unable to show a formatted text.', error);
    return stripHtml(html);
  }
}

/** The page itself never goes anywhere. */
function followInside(event: MouseEvent, page: PageHandle | null): void {
  const link = (event.target as Element).closest('a');
  if (!link) return;
  event.preventDefault();
  if (link.href) void followLink(link.href, () => tellNoBrowser(page));
}
