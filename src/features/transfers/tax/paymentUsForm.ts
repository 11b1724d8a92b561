import type { CurrencyRate } from '../../../models/dictionaries.ts';
import { taxAccounts } from '../../payments/paymentAccounts.ts';
import {
  accountField,
  loadPaymentFormData,
  PaymentForm,
  type PaymentFormData,
} from '../../payments/paymentForm.ts';
import { taxMicroAccountValidator } from '../identifierValidators.ts';
import { loadCurrencies, transferFields } from '../transferFields.ts';
import { followTaxFields, loadTaxFormData, type TaxFormData, taxFields } from './taxFields.ts';

const controlsFor = (
  { accounts }: PaymentFormData,
  tax: TaxFormData,
  currencies: readonly CurrencyRate[],
) => {
  const { amount, currencyId, paymentDate, lockFunds } = transferFields(currencies);
  return {
    accountId: accountField('Z RACHUNKU', accounts),
    ...taxFields(tax, taxMicroAccountValidator),
    amount,
    currencyId,
    paymentDate,
    lockFunds,
  };
};

/** To a tax office: on the payer's own tax account, or on that of an office where the tax is not paid there. */
export class PaymentUsForm extends PaymentForm<ReturnType<typeof controlsFor>> {
  constructor(
    data: PaymentFormData,
    readonly tax: TaxFormData,
    currencies: readonly CurrencyRate[],
  ) {
    super(controlsFor(data, tax, currencies), data);
    const { controls } = this;
    const { usFormSymbol, recipientAddKirUs, recipientNrb, kirId } = controls;
    followTaxFields(controls, tax);
    usFormSymbol.follow((symbol) => recipientAddKirUs.setValue(symbol?.irpAllowed === false));
    recipientAddKirUs.follow((isToOffice) => {
      recipientNrb.setRequired(!isToOffice).setDisabled(isToOffice === true);
      kirId.setRequired(isToOffice === true).setDisabled(!isToOffice);
    });
  }

  static async create(): Promise<PaymentUsForm> {
    const [data, tax, currencies] = await Promise.all([
      loadPaymentFormData(taxAccounts),
      loadTaxFormData(),
      loadCurrencies('pln'),
    ]);
    return new PaymentUsForm(data, tax, currencies);
  }
}
