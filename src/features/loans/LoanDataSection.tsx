import { translate } from '../../core/translate.ts';
import type { Credit } from '../../models/loans.ts';
import { DetailsPair, DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { formatDateText } from '../../ui/format/dates.ts';
import { formatRateText } from '../../ui/format/numbers.ts';
import { textOrDashes } from '../../ui/format/texts.ts';

export function LoanDataSection({ loan }: { loan: Credit }) {
  const { closingDate, contractNumber, openingDate, rateShould, repaymentsCount } = loan;
  return (
    <DetailsSection title={translate('view_loan_data_label')}>
      <DetailsPair>
        <LabelValueRow label={translate('view_loan_start_date')} value={formatDateText(openingDate)} />
        <LabelValueRow
          label={translate('view_loan_end_date')}
          value={formatDateText(closingDate)}
          align="end"
        />
      </DetailsPair>
      <LabelValueRow label={translate('view_loan_agreement_id')} value={contractNumber} />
      <LabelValueRow label={translate('view_loan_instalments_number')} value={repaymentsCount?.toString()} />
      <LabelValueRow
        label={translate('view_loan_rate')}
        value={`${textOrDashes(formatRateText(rateShould))}%`}
      />
    </DetailsSection>
  );
}
