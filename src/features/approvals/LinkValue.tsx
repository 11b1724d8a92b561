import { pushScreen } from '../../core/navigation/navigation.ts';
import { AppTextButton } from '../../ui/buttons/AppTextButton.tsx';
import { followLink, mailLink } from '../../ui/links/openLink.ts';
import { notifyWarning } from '../../ui/notifications/notify.ts';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import css from './LinkValue.module.css';

interface ValueProps {
  value: string;
}

export const LinkValue = ({ value }: ValueProps) => (
  <AppTextButton className={css.link} label={value} size={14} onPress={() => void followLink(value)} />
);

export const MailValue = ({ value }: ValueProps) => (
  <AppTextButton
    className={css.link}
    label={value}
    size={14}
    onPress={() => void followLink(mailLink(value), tellNoMail)}
  />
);

const tellNoMail = () => notifyWarning('Przepraszamy, nie można otworzyć skrzynki pocztowej.');

/** A place as "latitude,longitude". One that cannot be read has no button. */
export function PlaceValue({ value }: ValueProps) {
  const [latitude = Number.NaN, longitude = Number.NaN] = value
    .split(',')
    .map((part) => (part.trim() ? Number(part) : Number.NaN));

  async function showOnMap(): Promise<void> {
    const { PointMapPage } = await import('../../ui/map/PointMapPage.tsx');
    void pushScreen(<PointMapPage location={{ latitude, longitude }} />);
  }

  return (
    <>
      <AppTextView text={value} size={14} align="center" />
      {Number.isFinite(latitude) && Number.isFinite(longitude) && (
        <AppTextButton label="POKAŻ NA MAPIE" onPress={() => void showOnMap()} />
      )}
    </>
  );
}
