import type { PointOfService } from '../../models/pointsOfService.ts';
import { AppTextButton } from '../../ui/buttons/AppTextButton.tsx';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { PointMapView } from '../../ui/map/PointMapView.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { distanceText } from './distance.ts';
import { markerImageFor } from './markerImages.ts';
import { navigateToPoint } from './navigateToPoint.tsx';
import { PointContact } from './PointContact.tsx';
import { locationOf } from './pointLists.ts';
import { addressLines, iconOf } from './pointTexts.ts';
import css from './PointDetailsSheet.module.css';

/** One branch or cash machine: where it is, how to get there, and how to reach who works there. */
export function PointDetailsSheet({ point }: { point: PointOfService }) {
  const location = locationOf(point);
  return (
    <ScreenFrame title="Szczegóły">
      <div className={css.map}>
        {location && <PointMapView location={location} marker={markerImageFor(point)} />}
      </div>
      <div className={css.details}>
        <div className={css.head}>
          <div className={css.icon}>
            <AppIconView name={iconOf(point)} colour="button-1" />
          </div>
          <div className={css.texts}>
            <div className={css.line}>
              <AppTextLabel as="h2" text={point.name} size={16} />
              {location && <AppTextButton label="NAWIGUJ" onPress={() => void navigateToPoint(point)} />}
            </div>
            {addressLines(point).map((line) => (
              <AppTextView key={line} as="p" text={line} size={14} />
            ))}
            {point.pokType === 'atm' && (
              <div className={`${css.line} ${css.place}`}>
                {point.place ? <AppTextView text={point.place} size={14} /> : <span />}
                <Distance of={point} />
              </div>
            )}
          </div>
        </div>
        {point.pokType === 'department' && (
          <PointContact point={point}>
            <Distance of={point} />
          </PointContact>
        )}
      </div>
    </ScreenFrame>
  );
}

const Distance = ({ of: { distance } }: { of: PointOfService }) =>
  distance !== null && <AppTextView text={distanceText(distance)} />;
