import { type ReactNode, useEffect, useRef } from 'react';
import { handleBackKey } from '../../core/navigation/backKey.ts';
import { titleOf, usePage } from '../../core/navigation/page.ts';
import { AppIconButton } from '../buttons/AppIconButton.tsx';
import { typeset } from '../format/texts.ts';
import css from './AppTopBar.module.css';

export interface AppTopBarProps {
  title?: string | null;
  /** Stands in place of the button that leads back. */
  leading?: ReactNode;
  actions?: ReactNode;
  /** A tab strip under the bar. */
  bottom?: ReactNode;
}

export function AppTopBar({ title, leading, actions, bottom }: AppTopBarProps) {
  const bar = useRef<HTMLElement>(null);
  // A page may draw its bar anew once it knows what it shows; the focus goes on from the old title to the new one.
  useEffect(() => {
    if (document.activeElement === document.body) titleOf(bar.current)?.focus({ preventScroll: true });
  }, []);
  return (
    <header ref={bar} className={css.bar}>
      <div className={css.row}>
        <div className={css.side}>{leading ?? <BackButton />}</div>
        {title ? <h1 className={css.title}>{typeset(title)}</h1> : <span />}
        <div className={`${css.side} ${css.actions}`}>{actions}</div>
      </div>
      {bottom}
    </header>
  );
}

/** Does what the back key does, so that a page can ask before it goes. The first page has nothing to go back to. */
function BackButton() {
  const page = usePage();
  if (!page || page.navigator.pages[0] === page.page) return null;
  return page.page.fullScreenDialog ? (
    <AppIconButton icon="x" size={18} label="Zamknij" onPress={() => void handleBackKey()} />
  ) : (
    <AppIconButton icon="arrow-left" size={22} label="Cofnij" onPress={() => void handleBackKey()} />
  );
}
