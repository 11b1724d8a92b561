import { AppInkWell } from '../buttons/AppInkWell.tsx';
import { AppTextView } from '../text/AppTextView.tsx';
import { RowChevron } from './RowChevron.tsx';
import css from './MenuRow.module.css';

interface MenuRowProps {
  title: string;
  /** What the row leads to, or what is set there now. */
  description?: string | null;
  /** Without it the row only tells. */
  onPress?: (() => void) | null;
  className?: string;
}

/** One line of a menu such as the settings: what it is, and what for. */
export function MenuRow({ title, description, onPress, className = '' }: MenuRowProps) {
  return (
    <AppInkWell className={`${css.row} ${className}`} onPress={onPress}>
      <span className={css.line}>
        <span className={css.texts}>
          <AppTextView text={title} font="heading" size={14} weight={600} />
          {description && <AppTextView text={description} font="heading" colour="text-2" />}
        </span>
        {onPress && <RowChevron />}
      </span>
    </AppInkWell>
  );
}
