import type { ReactNode } from 'react';
import { AppIconButton } from '../buttons/AppIconButton.tsx';
import css from './ListFilterBar.module.css';

interface ListFilterBarProps {
  /** The choices that apply at once; more than fit scroll sideways. */
  children?: ReactNode;
  /** Opens the screen with all filters; without it there is no button. */
  onOpenFilters?: () => void;
  activeFilters?: number | null;
}

/** Stands over a list and chooses what it shows. */
export function ListFilterBar({ children, onOpenFilters, activeFilters }: ListFilterBarProps) {
  const count = activeFilters ?? 0;
  return (
    <div className={css.bar}>
      <div className={css.filters}>{children}</div>
      {onOpenFilters && (
        <AppIconButton
          className={css.button}
          icon="adjustments-horizontal"
          size={26}
          label={count > 0 ? `Filtry, włączone: ${count}` : 'Filtry'}
          onPress={onOpenFilters}
        >
          {count > 0 && <span className={css.dot} />}
        </AppIconButton>
      )}
    </div>
  );
}
