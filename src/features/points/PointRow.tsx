import { pushScreen } from '../../core/navigation/navigation.ts';
import type { PointOfService } from '../../models/pointsOfService.ts';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { RowChevron } from '../../ui/rows/RowChevron.tsx';
import { TappableDetailRow } from '../../ui/rows/TappableDetailRow.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { distanceText } from './distance.ts';
import { PointDetailsSheet } from './PointDetailsSheet.tsx';
import { addressLines, iconOf } from './pointTexts.ts';
import css from './PointRow.module.css';

/** A branch or a cash machine in a list. */
export function PointRow({ point }: { point: PointOfService }) {
  const lines = addressLines(point);
  const last = point.pokType === 'atm' ? point.place : lines.pop();
  return (
    <TappableDetailRow
      leading={<AppIconView name={iconOf(point)} colour="button-1" />}
      title={
        <span className={css.title}>
          <AppTextLabel text={point.name} size={12} />
          <RowChevron />
        </span>
      }
      onPress={() => void pushScreen(<PointDetailsSheet point={point} />)}
    >
      {lines.map((line) => (
        <AppTextView key={line} text={line} colour="text-2" />
      ))}
      <span className={css.last}>
        {last ? <AppTextView text={last} colour="text-2" /> : <span />}
        {point.distance !== null && (
          <AppTextView className={css.distance} text={distanceText(point.distance)} weight={500} />
        )}
      </span>
    </TappableDetailRow>
  );
}
