import type { ReactNode } from 'react';
import { StateIllustrationView } from '../../ui/states/StateIllustrationView.tsx';
import css from './IllustratedPage.module.css';

interface IllustratedPageProps {
  picture: string;
  title: string;
  text: string;
  /** The ways on, at the lower edge. */
  children: ReactNode;
}

export function IllustratedPage({ picture, title, text, children }: IllustratedPageProps) {
  return (
    <main className={css.page}>
      <StateIllustrationView picture={picture} header={title} body={text} className={css.content} />
      <div className={css.actions}>{children}</div>
    </main>
  );
}
