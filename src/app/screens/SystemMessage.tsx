import type { ReactNode } from 'react';
import { Picture } from '../../ui/pictures/Picture.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import css from './SystemMessage.module.css';

interface SystemMessageProps {
  picture: string;
  title: string;
  text: string;
  /** The way on, at the lower edge. */
  children: ReactNode;
}

/** What the screens of maintenance, update and lost connection look like. */
export function SystemMessage({ picture, title, text, children }: SystemMessageProps) {
  return (
    <main className={css.screen}>
      <Picture className={css.picture} path={picture} />
      <div className={css.words}>
        <AppTextLabel as="h2" text={title} size={26} align="center" />
        <AppTextLabel as="p" text={text} weight={400} align="center" />
      </div>
      <div className={css.action}>{children}</div>
    </main>
  );
}
