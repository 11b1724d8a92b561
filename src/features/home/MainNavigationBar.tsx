import { Icon, type IconName } from '../../ui/icons/Icon.tsx';
import css from './MainNavigationBar.module.css';

export interface NavigationItem {
  key: string;
  label: string;
  icon: IconName;
  size: number;
  /** Makes a drawing that fills its square less look as large as its neighbours. */
  viewBox?: string;
}

interface MainNavigationBarProps {
  items: readonly NavigationItem[];
  current: number;
  onSelect: (index: number) => void;
}

/** Leads between the main parts of the application. */
export function MainNavigationBar({ items, current, onSelect }: MainNavigationBarProps) {
  return (
    <nav className={css.bar} aria-label="Menu główne">
      {items.map(({ key, label, icon, size, viewBox }, index) => (
        <button
          key={key}
          type="button"
          className={css.item}
          aria-current={index === current ? 'page' : undefined}
          onClick={() => onSelect(index)}
        >
          <span className={css.icon}>
            <Icon name={icon} size={size} viewBox={viewBox} strokeWidth={index === current ? 2 : undefined} />
          </span>
          {label}
        </button>
      ))}
    </nav>
  );
}
