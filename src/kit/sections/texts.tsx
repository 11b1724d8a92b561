/*
 * Renders the text views, amounts, summary headers and small marks with fixed data. There is no
 * state and there are no handlers, so the result depends only on the props written here. Ordinary
 * samples stand next to edge cases, such as a missing text, an unknown amount, a very large
 * negative amount and a summary still waiting for its data.
 */
import { AmountDirectionIcon } from '../../ui/amounts/AmountDirectionIcon.tsx';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import { ProductListSummaryHeader } from '../../ui/amounts/ProductListSummaryHeader.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { BiometricTypeIcon } from '../../ui/marks/BiometricTypeIcon.tsx';
import { CountBadge } from '../../ui/marks/CountBadge.tsx';
import { NewBadgeChip } from '../../ui/marks/NewBadgeChip.tsx';
import { SuccessIcon } from '../../ui/marks/SuccessIcon.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { AppTextView } from '../../ui/text/AppTextView.tsx';
import { InfoTextRow } from '../../ui/text/InfoTextRow.tsx';
import { Specimen } from '../SectionPage.tsx';

/**
 * Shared by the rows of marks, which wrap when the page is narrow. `as const` keeps "wrap" a
 * literal type; widened to string, it would not fit the `style` prop.
 */
const side = { display: 'flex', alignItems: 'center', gap: 16, flexWrap: 'wrap' } as const;

/**
 * A direction icon and the amount beside it get their numbers separately, so each pair must be
 * changed together, as with 8450 and -23.8. The colour is passed by hand too: 8450 is given
 * "amount-incoming", while -23.8 keeps the default.
 */
function Texts() {
  // The badge counts 3, 12, 42 and 120 cover one to three digits, with `large` set on the last
  // two. `LabelValueRow` takes either a string or an element as its value, as the balance row
  // shows.
  return (
    <>
      <Specimen title="Texts">
        <AppTextLabel text="Ostatnie operacje" size={16} />
        <AppTextView text="Wynagrodzenie za grudzień 2025 oraz premia świąteczna" />
        <AppTextLabel text={null} />
        <div style={{ display: 'flex', justifyContent: 'space-between', gap: 20 }}>
          <LabelValueRow label="Typ operacji" value="Przelew przychodzący" />
          <LabelValueRow label="Typ przelewu" value="STANDARDOWY" align="end" />
        </div>
        <LabelValueRow label="Saldo po operacji" value={<AmountTextView amount={5162.67} currency="PLN" />} />
      </Specimen>
      <InfoTextRow text="Transakcja" />
      <InfoTextRow text="Zlecenia oczekujące na podpis" note="3 z 12" />
      <Specimen title="Amounts">
        <AmountTextView amount={12846.37} currency="PLN" size={32} fit="center" />
        <AmountTextView amount={-123456789012.37} currency="PLN" size={32} fit="center" />
        <div style={side}>
          <AmountDirectionIcon amount={8450} />
          <AmountTextView amount={8450} currency="PLN" size={18} colour="amount-incoming" />
          <AmountDirectionIcon amount={-23.8} />
          <AmountTextView amount={-23.8} currency="PLN" size={18} />
        </div>
        <AmountTextView amount={null} currency="EUR" />
      </Specimen>
      <ProductListSummaryHeader
        title="Dostępne środki"
        amounts={[
          { amount: 27103.4, currency: 'PLN' },
          { amount: 1250, currency: 'EUR' },
        ]}
      />
      <ProductListSummaryHeader title="Dostępne środki" isComing />
      <Specimen title="Marks">
        <div style={side}>
          <AppIconView name="wallet" colour="button-1" size={40} />
          <AppIconView name="cash-move" colour="button-1" size={50} />
          <CountBadge count={3} />
          <CountBadge count={12} />
          <CountBadge count={42} large />
          <CountBadge count={120} large />
          <NewBadgeChip />
          <NewBadgeChip text="Oczekuje" colour="status-2" />
          <BiometricTypeIcon types={['fingerprint']} />
          <BiometricTypeIcon types={['face']} />
        </div>
        <div style={side}>
          <SuccessIcon />
          <SuccessIcon mark="waiting" />
          <SuccessIcon mark="failed" />
          <SuccessIcon mark="unknown" />
        </div>
      </Specimen>
    </>
  );
}

export default { title: 'Texts, amounts, marks', View: Texts };
