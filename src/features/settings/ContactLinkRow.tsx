import { AppInkWell } from '../../ui/buttons/AppInkWell.tsx';
import type { IconName } from '../../ui/icons/Icon.tsx';
import { AppDivider } from '../../ui/layout/AppDivider.tsx';
import { followLink, mailLink, phoneLink } from '../../ui/links/openLink.ts';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { notifyError } from '../../ui/notifications/notify.ts';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import css from './ContactLinkRow.module.css';

const links = { tel: phoneLink, mailto: mailLink };

interface ContactLinkRowProps {
  icon: IconName;
  title: string;
  /** One or more, with commas between them; a tap uses the first. */
  value: string | null | undefined;
  kind: keyof typeof links;
}

/** A phone number or an address of the bank, ready to be called or written to. */
export function ContactLinkRow({ icon, title, value, kind }: ContactLinkRowProps) {
  const values = (value ?? '').split(',').map((part) => part.trim());
  const first = values[0];
  return (
    <>
      <AppInkWell
        className={css.row}
        onPress={first ? () => void followLink(links[kind](first), tellFailure) : null}
      >
        <span className={css.line}>
          <AppIconView name={icon} colour="button-1" />
          <span className={css.texts}>
            <AppTextView text={title} />
            <AppTextLabel text={values.join('\n')} weight={500} wholeWords />
          </span>
        </span>
      </AppInkWell>
      <AppDivider inset />
    </>
  );
}

const tellFailure = () => notifyError('Przepraszamy, wystąpił błąd podczas wykonywania tej czynności.');
