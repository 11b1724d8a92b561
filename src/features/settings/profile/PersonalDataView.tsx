import { useEffect } from 'react';
import { useOwnBloc } from '../../../core/bloc/hooks.ts';
import { DetailsPair, DetailsSection } from '../../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../../ui/details/LabelValueRow.tsx';
import { LoadStateView } from '../../../ui/states/LoadStateView.tsx';
import { UserBloc } from './userBloc.ts';
import css from './PersonalDataView.module.css';

/** Numbers and contacts are shown in part only: others may look on. */
export function PersonalDataView() {
  const user = useOwnBloc(() => new UserBloc());
  useEffect(() => void user.fetchUser(), [user]);
  return (
    <LoadStateView bloc={user} className={css.notice} onRetry={() => void user.fetchUser()}>
      {({
        firstName,
        secondName,
        surname,
        maskedPesel,
        maskedIdNumber,
        address,
        maskedEmail,
        maskedPhone,
      }) => (
        <>
          <DetailsSection title="Dane osobowe">
            <DetailsPair>
              <LabelValueRow label="Imię" value={firstName} />
              <LabelValueRow label="Drugie imię" value={secondName} align="end" />
            </DetailsPair>
            <LabelValueRow label="Nazwisko" value={surname} />
            <LabelValueRow label="PESEL" value={maskedPesel} />
            <LabelValueRow label="Seria i numer dowodu" value={maskedIdNumber} />
            <LabelValueRow label="Adres" value={address} />
          </DetailsSection>
          <DetailsSection title="Dane kontaktowe">
            <LabelValueRow label="Adres e-mail" value={maskedEmail} />
            <LabelValueRow label="Numer telefonu" value={maskedPhone} />
          </DetailsSection>
        </>
      )}
    </LoadStateView>
  );
}
