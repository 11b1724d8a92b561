import { PaymentUsTransferRequest } from '../../../api/orders.ts';
import { RecipientUsRequest } from '../../../api/recipients.ts';
import { PaymentOrder } from '../../../models/orders.ts';
import { RecipientTemplate } from '../../../models/recipients.ts';
import { removeLineBreaks } from '../../../ui/format/texts.ts';
import type { TaxControls, TaxFormData } from './taxFields.ts';
import { taxMicroAccountValid } from './taxIdentifiers.ts';
import { applyUsPeriodValues } from './taxPeriod.ts';

/** A tax payment or its saved recipient, on file or as it was just sent. */
export type TaxSource = PaymentOrder | RecipientTemplate | PaymentUsTransferRequest | RecipientUsRequest;

const sources = [PaymentOrder, RecipientTemplate, PaymentUsTransferRequest, RecipientUsRequest];

export const isTaxSource = (source: unknown): source is TaxSource =>
  sources.some((type) => source instanceof type);

/** The symbol comes first: it decides what else there is to fill in. */
export function fillTaxFields(
  controls: TaxControls,
  source: TaxSource,
  { symbols, offices, customerName }: TaxFormData,
): void {
  const { recipientNrb, usTypeIdentifier, usIdentifier, usPayerName } = source;
  const nrb = recipientNrb?.replaceAll(' ', '') ?? null;
  const symbol = symbols.find(({ name }) => name === source.usFormSymbol) ?? null;
  // Not every tax may be paid on the payer's own account.
  const isMicroAccount = symbol?.irpAllowed !== false && taxMicroAccountValid(nrb ?? '');
  controls.usFormSymbol.setValue(symbol);
  controls.usPayerName.setValue(removeLineBreaks(usPayerName) || customerName);
  controls.usTypeIdentifier.choose(usTypeIdentifier);
  controls.usIdentifier.setValue(usIdentifier);
  controls.usCommitmentIdentifier.setValue(source.usCommitmentIdentifier);
  controls.recipientAddKirUs.setValue(!isMicroAccount);
  controls.recipientNrb.setValue(isMicroAccount ? nrb : null);
  const office = offices.find((listed) => listed.nrb === nrb && !isMicroAccount);
  controls.kirId.setValue(null).choose(office ?? null);
  const { usPeriodType, usPeriod1, usPeriod2, usPeriod3 } = source;
  applyUsPeriodValues(controls, usPeriodType, [usPeriod1, usPeriod2, usPeriod3]);
}
