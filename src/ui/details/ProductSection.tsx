import type { ReactNode } from 'react';
import { AppTextLabel } from '../text/AppTextLabel.tsx';
import css from './ProductSection.module.css';

/** A part of a product's page, such as its latest operations. What it shows reaches from edge to edge. */
export function ProductSection({ title, children }: { title: string; children: ReactNode }) {
  return (
    <section className={css.section}>
      <AppTextLabel as="h2" className={css.title} text={title} size={16} />
      {children}
    </section>
  );
}
