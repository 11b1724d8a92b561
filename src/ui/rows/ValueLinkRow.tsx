/*
 * Shows a label over its present value in the layout of `MenuRow`, whose stylesheet it shares; the
 * chevron appears only where `onPress` is given.
 */
import { AppInkWell } from '../buttons/AppInkWell';
import { AppTextLabel } from '../text/AppTextLabel';
import { AppTextView } from '../text/AppTextView';
import css from './MenuRow.module.css';
import { RowChevron } from './RowChevron';

interface ValueLinkRowProps {
  label: string;
  /**
   * Unlike the description in `MenuRow`, a missing value does not drop its text element.
   */
  value: string | null | undefined;
  onPress?: (() => void) | null;
  className?: string;
}

/** What is set now, and the way to change it. */
export function ValueLinkRow({ label, value, onPress, className = '' }: ValueLinkRowProps) {
  return (
    <AppInkWell className={`${css.row} ${className}`} onPress={onPress}>
      <span className={css.line}>
        <span className={css.texts}>
          <AppTextLabel text={label} />
          <AppTextView text={value} font="heading" colour="text-2" />
        </span>
        {onPress && <RowChevron />}
      </span>
    </AppInkWell>
  );
}
