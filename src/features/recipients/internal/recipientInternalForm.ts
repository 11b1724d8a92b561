import type { AccountModel } from '../../../models/accounts.ts';
import type { BankParameters } from '../../../models/bankSettings.ts';
import type { CurrencyRate } from '../../../models/dictionaries.ts';
import type { RecipientTemplate } from '../../../models/recipients.ts';
import type { TransferType } from '../../../models/transferTypes.ts';
import { parseAmountValue } from '../../../ui/format/amount.ts';
import { FormControlGroup } from '../../../ui/forms/formControlGroup.ts';
import { accountBloc } from '../../accounts/accountBloc.ts';
import { loadSettings, savedDomesticAccounts } from '../../payments/paymentAccounts.ts';
import { accountField } from '../../payments/paymentForm.ts';
import {
  allowedTypes,
  domesticFields,
  followDomesticFields,
  offerSplitPayment,
} from '../../transfers/domestic/domesticFields.ts';
import { loadCurrencies, transferFields } from '../../transfers/transferFields.ts';
import { loadTemplates, recipientAmountField, recipientFields } from '../recipientFields.ts';

interface RecipientFormData {
  readonly accounts: readonly AccountModel[];
  readonly saved: readonly RecipientTemplate[];
  readonly currencies: readonly CurrencyRate[];
  readonly types: readonly TransferType[];
  readonly settings: BankParameters;
}

function controlsFor({ accounts, saved, currencies, types }: RecipientFormData) {
  const { currencyId, title } = transferFields(currencies);
  return {
    accountId: accountField('Z RACHUNKU', accounts),
    ...recipientFields(saved),
    ...domesticFields(types, 'Podaj nazwę odbiorcy'),
    amount: recipientAmountField(),
    currencyId,
    title,
  };
}

/** Somebody with an account in Poland. */
export class RecipientInternalForm extends FormControlGroup<ReturnType<typeof controlsFor>> {
  constructor(readonly data: RecipientFormData) {
    super(controlsFor(data), {});
    const { controls } = this;
    // What differs from invoice to invoice is written when it is paid.
    controls.splitPaymentProviderIdentifier.setRequired(false);
    controls.splitPaymentInvoiceNumber.setRequired(false);
    controls.splitPaymentVatAmount.setRequired(false);
    const hasVatAccount = () =>
      (controls.saveAccountId.value ? [this.account] : data.accounts).some(
        (account) => (account?.vatAccountId ?? 0) > 0,
      );
    followDomesticFields(controls, () => ({
      hasVatAccount: hasVatAccount(),
      cost: parseAmountValue(controls.amount.value),
      currency: controls.currencyId.chosenLabel,
    }));
    controls.saveAccountId.follow(() => void offerSplitPayment(controls, hasVatAccount));
  }

  static async create(): Promise<RecipientInternalForm> {
    const [accounts, saved, currencies, types, settings] = await Promise.all([
      savedDomesticAccounts.requireAccounts(),
      loadTemplates(),
      loadCurrencies('supported'),
      allowedTypes(),
      loadSettings(),
    ]);
    return new RecipientInternalForm({ accounts, saved, currencies, types, settings });
  }

  get account(): AccountModel | null {
    return accountBloc().findById(this.controls.accountId.value);
  }
}
