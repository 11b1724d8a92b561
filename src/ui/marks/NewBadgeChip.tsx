import { translate } from '../../core/translate.ts';
import css from './NewBadgeChip.module.css';

/** Marks what the customer has not seen yet. */
export function NewBadgeChip({
  text = translate('chip_new'),
  className = '',
}: {
  text?: string;
  className?: string;
}) {
  return <span className={`${css.chip} ${className}`}>{text}</span>;
}
