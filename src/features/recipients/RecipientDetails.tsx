import type { ReactNode } from 'react';
import { translate } from '../../core/translate.ts';
import { orderTypes } from '../../models/orders.ts';
import type { RecipientTemplate } from '../../models/recipients.ts';
import { transferTypeName } from '../../models/transferTypes.ts';
import { AccountNumberTile } from '../../ui/details/AccountNumberTile.tsx';
import { DetailsPair, DetailsSection } from '../../ui/details/DetailsSection.tsx';
import { LabelValueRow } from '../../ui/details/LabelValueRow.tsx';
import { formatAmount } from '../../ui/format/amount.ts';
import { removeLineBreaks } from '../../ui/format/texts.ts';
import { TaxPeriodRows } from '../transfers/tax/TaxPeriodRows.tsx';

interface RecipientProps {
  recipient: RecipientTemplate;
}

/** What the bank keeps of a recipient. */
export function RecipientDetails({ recipient }: RecipientProps) {
  if (recipient.orderType === orderTypes.tax) return <RecipientUsDetails recipient={recipient} />;
  if (recipient.orderType === orderTypes.foreign) return <RecipientExternalDetails recipient={recipient} />;
  return <RecipientInternalDetails recipient={recipient} />;
}

function RecipientInternalDetails({ recipient }: RecipientProps) {
  const { splitPayment, splitPaymentVatAmount: vat, currency } = recipient;
  return (
    <Data>
      <AccountRow recipient={recipient} />
      <LabelValueRow
        label={translate('view_recipient_details_type')}
        value={translate('recipient_category_internal') + (splitPayment ? ' - Płatność podzielona' : '')}
      />
      <LabelValueRow label="Typ przelewu" value={transferTypeName(recipient.transferType)} />
      <Optional label="Kwota VAT z faktury" value={formatAmount(vat, { currency })} />
      <Optional label="Identyfikator dostawcy" value={recipient.splitPaymentProviderIdentifier} />
      <Optional
        label={translate('view_recipient_details_address')}
        value={removeLineBreaks(recipient.recipientAddress)}
      />
      <Optional label="Opis płatności" value={recipient.splitPaymentDescription} />
    </Data>
  );
}

function RecipientUsDetails({ recipient }: RecipientProps) {
  return (
    <>
      <DetailsSection title={translate('view_recipient_details_tax_payer_data')}>
        <DetailsPair>
          <LabelValueRow
            label={translate('view_recipient_details_tax_identifier_type')}
            value={recipient.usTypeIdentifierDescription}
          />
          <LabelValueRow
            label={translate('view_recipient_details_tax_identifier')}
            value={recipient.usIdentifier}
            align="end"
          />
        </DetailsPair>
      </DetailsSection>
      <DetailsSection title={translate('view_recipient_details_tax_liability')}>
        <Optional
          label={translate('view_recipient_details_tax_period')}
          value={recipient.usPeriodTypeDescription}
        />
        <TaxPeriodRows of={recipient} />
        <LabelValueRow
          label={translate('view_recipient_details_tax_liability_identifier')}
          value={recipient.usCommitmentIdentifier}
        />
      </DetailsSection>
      <Data>
        <AccountRow recipient={recipient} />
        <LabelValueRow
          label={translate('view_recipient_details_type')}
          value={translate('recipient_category_us')}
        />
        <LabelValueRow label="Typ przelewu" value={transferTypeName(recipient.transferType)} />
        <LabelValueRow
          label={translate('view_recipient_details_address')}
          value={removeLineBreaks(recipient.recipientAddress)}
        />
      </Data>
    </>
  );
}

function RecipientExternalDetails({ recipient }: RecipientProps) {
  const { recipientNrb, foreignCountryName } = recipient;
  return (
    <Data>
      <LabelValueRow
        label="Numer rachunku (IBAN)"
        value={<AccountNumberTile number={recipientNrb} bank={foreignCountryName} />}
      />
      <LabelValueRow label="Kod BIC/SWIFT" value={recipient.foreignBic} />
      <LabelValueRow
        label={translate('view_recipient_details_type')}
        value={translate('recipient_category_external')}
      />
      <Optional
        label={translate('view_recipient_details_address')}
        value={removeLineBreaks(recipient.recipientAddress)}
      />
      <LabelValueRow label="Koszty przelewu pokrywa" value={recipient.foreignTransactionCostsDescription} />
      <LabelValueRow label="Tryb realizacji" value={recipient.foreignOrderTypeDescription} />
      <LabelValueRow label="Typ przelewu" value={transferTypeName(recipient.transferType)} />
      <LabelValueRow label="Data waluty" value={recipient.foreignCurrencyDateDescription} />
    </Data>
  );
}

const Data = ({ children }: { children: ReactNode }) => (
  <DetailsSection title={translate('view_recipient_details_data')}>{children}</DetailsSection>
);

/** What is missing takes no room. */
const Optional = (row: { label: string; value: string | null }) => row.value && <LabelValueRow {...row} />;

function AccountRow({ recipient: { recipientNrb, recipientBank } }: RecipientProps) {
  return (
    recipientNrb && (
      <LabelValueRow
        label={translate('view_recipient_details_account')}
        value={<AccountNumberTile number={recipientNrb} bank={recipientBank} />}
      />
    )
  );
}
