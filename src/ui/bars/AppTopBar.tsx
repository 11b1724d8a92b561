import type { ReactNode } from 'react';
import { handleBackKey } from '../../core/navigation/backKey.ts';
import { usePage } from '../../core/navigation/page.ts';
import { AppIconButton } from '../buttons/AppIconButton.tsx';
import { keepShortWords } from '../format/texts.ts';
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
  return (
    <header className={css.bar}>
      <div className={css.row}>
        <div className={css.side}>{leading ?? <BackButton />}</div>
        {title ? <h1 className={css.title}>{keepShortWords(title)}</h1> : <span />}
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
