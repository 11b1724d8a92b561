import { AppTextButton } from '../buttons/AppTextButton.tsx';
import { followLink, mailLink } from '../links/openLink.ts';
import { notifyWarning } from '../notifications/notify.ts';
import { AppTextView } from '../text/AppTextView.tsx';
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
  const [latitude, longitude] = value.split(',').map((part) => (part.trim() ? Number(part) : Number.NaN));
  const isPlace = Math.abs(latitude ?? Number.NaN) <= 90 && Math.abs(longitude ?? Number.NaN) <= 180;
  const position = `${latitude},${longitude}`;
  return (
    <>
      <AppTextView text={value} size={14} align="center" />
      {isPlace && (
        <AppTextButton
          label="POKAŻ NA MAPIE"
          onPress={() => void followLink(`geo:${position}?q=${position}`, tellNoMap)}
        />
      )}
    </>
  );
}

const tellNoMap = () => notifyWarning('Wygląda na to, że nie posiadasz aplikacji obsługującej nawigację.');
