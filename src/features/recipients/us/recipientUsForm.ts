import type { AccountModel } from '../../../models/accounts.ts';
import type { CurrencyRate } from '../../../models/dictionaries.ts';
import type { RecipientTemplate } from '../../../models/recipients.ts';
import { FormControlGroup } from '../../../ui/forms/formControlGroup.ts';
import { savedTaxAccounts } from '../../payments/paymentAccounts.ts';
import { accountField } from '../../payments/paymentForm.ts';
import { nrbValidator } from '../../transfers/identifierValidators.ts';
import {
  followTaxFields,
  loadTaxFormData,
  type TaxFormData,
  taxFields,
} from '../../transfers/tax/taxFields.ts';
import { loadCurrencies, transferFields } from '../../transfers/transferFields.ts';
import { loadTemplates, recipientAmountField, recipientFields } from '../recipientFields.ts';

interface RecipientFormData {
  readonly accounts: readonly AccountModel[];
  readonly saved: readonly RecipientTemplate[];
  readonly currencies: readonly CurrencyRate[];
  readonly tax: TaxFormData;
}

const controlsFor = ({ accounts, saved, currencies, tax }: RecipientFormData) => ({
  accountId: accountField('Z RACHUNKU', accounts),
  ...recipientFields(saved),
  ...taxFields(tax, nrbValidator),
  amount: recipientAmountField(),
  currencyId: transferFields(currencies).currencyId,
});

/** A tax that the customer pays again and again. */
export class RecipientUsForm extends FormControlGroup<ReturnType<typeof controlsFor>> {
  constructor(readonly data: RecipientFormData) {
    super(controlsFor(data), {});
    const { usPayerName, recipientAddKirUs, recipientNrb, kirId } = this.controls;
    usPayerName.setHint('Podaj nazwę płatnika');
    followTaxFields(this.controls, data.tax);
    recipientAddKirUs.follow((isToOffice) => {
      recipientNrb.setRequired(!isToOffice);
      kirId.setRequired(isToOffice === true);
    });
  }

  static async create(): Promise<RecipientUsForm> {
    const [accounts, saved, currencies, tax] = await Promise.all([
      savedTaxAccounts.requireAccounts(),
      loadTemplates(),
      loadCurrencies('pln'),
      loadTaxFormData(),
    ]);
    return new RecipientUsForm({ accounts, saved, currencies, tax });
  }
}
