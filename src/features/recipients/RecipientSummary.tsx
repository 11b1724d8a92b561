import { DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { InfoTextRow } from '../../ui/text/InfoTextRow.tsx';
import { PaymentSummaryCard } from '../payments/PaymentSummaryCard.tsx';
import type { PaymentSummary, SavedRecipient } from '../payments/paymentKind.ts';
import { TrustedRecipientBadge } from './TrustedRecipientBadge.tsx';
import css from './RecipientSummary.module.css';

interface RecipientSummaryProps {
  summary: PaymentSummary;
  saved: SavedRecipient;
}

/** Whom the customer is about to save or to remove, and what is kept with him. */
export function RecipientSummary({ summary, saved }: RecipientSummaryProps) {
  const { amount, splitPayment } = summary;
  const hasAmount = amount !== null || typeof splitPayment?.vatAmount === 'number';
  return (
    <>
      <InfoTextRow text="Dane odbiorcy" />
      <RecipientSummaryCard name={summary.headline} saved={saved} />
      {hasAmount && <PaymentSummaryCard summary={summary} cost={null} />}
      {saved.details.length > 0 && (
        <DetailsSection title="Szczegóły odbiorcy">
          {saved.details.map(([label, value]) => (
            <LabelValueRow key={label} label={label} value={value} />
          ))}
        </DetailsSection>
      )}
    </>
  );
}

function RecipientSummaryCard({ name, saved }: { name: string | null; saved: SavedRecipient }) {
  return (
    <div className={css.card} data-signed>
      <AppTextLabel text={name} size={18} align="center" />
      <TrustedRecipientBadge trusted={saved.trusted} />
      {saved.favorite && <AppTextView text="Odbiorca ulubiony" align="center" />}
      <div className={css.lines}>
        {saved.lines.map((line) => line && <AppTextView key={line} text={line} size={14} align="center" />)}
      </div>
    </div>
  );
}
