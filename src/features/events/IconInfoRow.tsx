import type { CSSProperties } from 'react';
import { VisuallyHidden } from 'react-aria-components/VisuallyHidden';
import { AppInkWell } from '../../ui/buttons/AppInkWell.tsx';
import { formatDate } from '../../ui/format/dates.ts';
import { capitalizeFirstLetter } from '../../ui/format/texts.ts';
import type { IconName } from '../../ui/icons/Icon.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { NewBadgeChip } from '../../ui/marks/NewBadgeChip.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import type { Colour } from '../../ui/theme/colour.ts';
import css from './IconInfoRow.module.css';

interface IconInfoRowProps {
  icon: IconName;
  title: string | null;
  text: string | null;
  /** What kind of event it is, or its status. */
  label?: string | null;
  date: Date | null;
  /** The customer has not dealt with it yet. */
  isNew?: boolean;
  colour?: Colour;
  onPress?: () => void;
}

/** One event: who or what it is about, in two lines what it says, and when it came. */
export function IconInfoRow(props: IconInfoRowProps) {
  const { icon, title, text, label, date, isNew = false, onPress } = props;
  const { colour = isNew ? 'status-3' : 'status-1' } = props;
  const saysNew = label?.toLocaleLowerCase('pl').startsWith('now');
  return (
    <AppInkWell onPress={onPress}>
      <span
        className={css.row}
        data-new={isNew || undefined}
        style={{ '--row': `var(--${colour})` } as CSSProperties}
      >
        <span className={css.line}>
          <span className={css.icon}>
            <AppIconView name={icon} colour={colour} />
          </span>
          <span className={css.texts}>
            <span className={css.head}>
              <AppTextLabel className={css.title} text={title} size={12} maxLines={3} />
              {label && (
                <span className={css.chip}>
                  <NewBadgeChip text={capitalizeFirstLetter(label)} colour={colour} />
                </span>
              )}
            </span>
            {isNew && !saysNew && <VisuallyHidden elementType="span">Nowe</VisuallyHidden>}
            {text && <AppTextView className={css.text} text={text} colour="text-2" maxLines={2} />}
            {date && <AppTextView className={css.date} text={formatDate(date, 'short')} colour="text-2" />}
          </span>
        </span>
      </span>
    </AppInkWell>
  );
}
