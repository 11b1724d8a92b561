import type { ReactNode } from 'react';
import type { PointOfService } from '../../models/pointsOfService.ts';
import { AppOutlinedButton } from '../../ui/buttons/AppOutlinedButton.tsx';
import { followLink, mailLink, phoneLink } from '../../ui/links/openLink.ts';
import { notifyError } from '../../ui/notifications/notify.ts';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import css from './PointDetailsSheet.module.css';

interface PointContactProps {
  point: PointOfService;
  /** At the end of the last line. */
  children: ReactNode;
}

/** How to call a branch or write to it. */
export function PointContact({ point: { phone, email }, children }: PointContactProps) {
  return (
    <div className={css.contact}>
      {phone && (
        <>
          <AppTextLabel as="h3" text="Telefon" />
          <AppTextView text={phone} />
        </>
      )}
      <div className={css.line}>
        <div>
          {email && (
            <>
              <AppTextLabel as="h3" text="E-mail" />
              <AppTextView className={css.address} text={email} />
            </>
          )}
        </div>
        {children}
      </div>
      <div className={css.buttons}>
        {phone && <AppOutlinedButton label="ZADZWOŃ" onPress={() => open(phoneLink(phone))} />}
        {email && <AppOutlinedButton label="WYŚLIJ E-MAIL" onPress={() => open(mailLink(email))} />}
      </div>
    </div>
  );
}

const open = (link: string) => void followLink(link, tellFailure);

const tellFailure = () => notifyError('Przepraszamy, wystąpił błąd podczas wykonywania tej czynności.');
