import { dayFromToday } from '../../../core/dates.ts';
import type { AccountModel } from '../../../models/accounts.ts';
import type { CurrencyRate } from '../../../models/dictionaries.ts';
import type { TransferType } from '../../../models/transferTypes.ts';
import { isAmountAbove, parseAmountValue } from '../../../ui/format/amount.ts';
import { notifyWarning } from '../../../ui/notifications/notify.ts';
import { domesticAccounts } from '../../payments/paymentAccounts.ts';
import {
  accountField,
  loadPaymentFormData,
  PaymentForm,
  type PaymentFormData,
} from '../../payments/paymentForm.ts';
import { orderTypeNumber } from '../../regulations/orderTypeNumber.ts';
import { loadCurrencies, transferFields } from '../transferFields.ts';
import { allowedTypes, domesticFields, followDomesticFields } from './domesticFields.ts';

const controlsFor = (
  accounts: readonly AccountModel[],
  currencies: readonly CurrencyRate[],
  types: readonly TransferType[],
) => ({
  accountId: accountField('Z RACHUNKU', accounts),
  ...domesticFields(types, 'Wpisz lub wybierz odbiorcę z listy'),
  ...transferFields(currencies),
});

/** To any account in Poland. */
export class PaymentInternalForm extends PaymentForm<ReturnType<typeof controlsFor>> {
  constructor(data: PaymentFormData, currencies: readonly CurrencyRate[], types: readonly TransferType[]) {
    super(controlsFor(data.accounts, currencies, types), data);
    const { controls } = this;
    const { transferType, paymentDate } = controls;
    transferType.follow((type) => {
      // A transfer that is faster than a standard one leaves today.
      if (type !== 'E') paymentDate.setValue(dayFromToday());
      paymentDate.setDisabled(type !== 'E');
      void this.checkRegulations(orderTypeNumber(type));
    });
    // What he has to accept for another type then stands there as soon as he chooses it.
    for (const { value } of transferType.model.options) data.regulations.askAhead(orderTypeNumber(value)!);
    followDomesticFields(controls, () => ({
      hasVatAccount: (this.account?.vatAccountId ?? 0) > 0,
      cost: this.cost,
      currency: this.account?.currency ?? null,
    }));
  }

  static async create(): Promise<PaymentInternalForm> {
    const [data, currencies, types] = await Promise.all([
      loadPaymentFormData(domesticAccounts, 'E'),
      loadCurrencies('supported'),
      allowedTypes(),
    ]);
    return new PaymentInternalForm(data, currencies, types);
  }

  /** Large sums go through the clearing system that is made for them. */
  override async validate(): Promise<boolean> {
    if (!(await super.validate())) return false;
    const limit = parseAmountValue(this.data.settings.sorbnetAmountLimit);
    const fits =
      limit === null || !isAmountAbove(this.cost, limit) || this.controls.transferType.value === 'S';
    if (!fits) notifyWarning('Przelew', 'Przelew o wybranej kwocie musi być typu Sorbnet');
    return fits;
  }
}
