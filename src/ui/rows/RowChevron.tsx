import { Icon } from '../icons/Icon.tsx';
import css from './RowChevron.module.css';

/** Says that a row leads on. */
export function RowChevron({ size = 12 }: { size?: number }) {
  return <Icon name="chevron-right" size={size} className={css.chevron} />;
}
