import type { ReactNode } from 'react';
import { OverlayHost } from '../app/OverlayHost.tsx';
import type { KitSection } from './sections.ts';
import css from './SectionPage.module.css';

export function SectionPage({ section }: { section: KitSection | undefined }) {
  return (
    <>
      <main className={css.page}>{section ? <section.View /> : 'There is no such section.'}</main>
      <OverlayHost />
    </>
  );
}

/** One view in one state, with a word on what to look at. */
export function Specimen({ title, children }: { title: string; children: ReactNode }) {
  return (
    <section className={css.specimen}>
      <h2 className={css.title}>{title}</h2>
      {children}
    </section>
  );
}
