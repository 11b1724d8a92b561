import { blocProvider } from '../../../core/bloc/blocProvider.ts';
import { dayFromToday } from '../../../core/dates.ts';
import { AclService } from '../../../core/rights/aclService.ts';
import { AclLevel } from '../../../core/rights/rights.ts';
import type { AccountModel } from '../../../models/accounts.ts';
import type { CurrencyRate } from '../../../models/dictionaries.ts';
import { type TransferType, transferTypeOptions } from '../../../models/transferTypes.ts';
import { isAmountAbove, parseAmountValue } from '../../../ui/format/amount.ts';
import { FormFieldControl } from '../../../ui/forms/formFieldControl.ts';
import { notifyWarning } from '../../../ui/notifications/notify.ts';
import { domesticAccounts } from '../../payments/paymentAccounts.ts';
import {
  accountField,
  loadPaymentFormData,
  PaymentForm,
  type PaymentFormData,
} from '../../payments/paymentForm.ts';
import { orderTypeNumber } from '../../regulations/orderTypeNumber.ts';
import { nrbValidator } from '../identifierValidators.ts';
import {
  followSplitPayment,
  hasSplitPaymentRight,
  isSplitPaymentRecipientNrb,
  setSplitPaymentAvailable,
  splitPaymentFields,
  vatAmountValidator,
} from '../splitPayment.ts';
import { bankTextField, loadCurrencies, transferFields } from '../transferFields.ts';

const controlsFor = (
  accounts: readonly AccountModel[],
  currencies: readonly CurrencyRate[],
  types: readonly TransferType[],
) => ({
  accountId: accountField('Z RACHUNKU', accounts),
  recipientName: bankTextField('NAZWA ODBIORCY', 'Wpisz lub wybierz odbiorcę z listy', 70),
  recipientNrb: new FormFieldControl<string>({
    label: 'NUMER RACHUNKU',
    hint: 'Podaj numer rachunku odbiorcy',
    maxLength: 26,
    required: true,
    validators: [nrbValidator],
  }),
  recipientAddAddress: new FormFieldControl<boolean>({ label: 'Dodaj adres', required: true, value: false }),
  recipientAddress: bankTextField('ADRES', 'Podaj adres odbiorcy', 70),
  ...transferFields(currencies),
  transferType: new FormFieldControl<string>({
    label: 'Typ przelewu',
    required: true,
    options: types.map(({ code, label }) => ({ value: code, label: label! })),
  }),
  ...splitPaymentFields(),
});

async function allowedTypes(): Promise<TransferType[]> {
  const acl = blocProvider.get(AclService);
  const isAllowed = await Promise.all(
    transferTypeOptions.map(({ right, creates }) =>
      acl.checkAccess(right!, creates ? AclLevel.create : AclLevel.use),
    ),
  );
  return transferTypeOptions.filter((_, index) => isAllowed[index]);
}

/** To any account in Poland. */
export class PaymentInternalForm extends PaymentForm<ReturnType<typeof controlsFor>> {
  constructor(data: PaymentFormData, currencies: readonly CurrencyRate[], types: readonly TransferType[]) {
    super(controlsFor(data.accounts, currencies, types), data);
    const { controls } = this;
    const { accountId, recipientNrb, recipientAddAddress, recipientAddress, transferType, paymentDate } =
      controls;
    controls.splitPaymentVatAmount.insertValidator(
      vatAmountValidator(() => ({ cost: this.cost, currency: this.account?.currency ?? null })),
    );
    transferType.follow((type) => {
      // What is faster than standard leaves today.
      if (type !== 'E') paymentDate.setValue(dayFromToday());
      paymentDate.setDisabled(type !== 'E');
      void this.checkRegulations(orderTypeNumber(type));
    });
    recipientAddAddress.follow((isAdded) => {
      if (!isAdded) recipientAddress.setValue('');
      recipientAddress.setDisabled(!isAdded);
    });
    followSplitPayment(this);
    for (const control of [accountId, recipientNrb, transferType])
      control.follow(() => void this.offerSplitPayment());
  }

  static async create(): Promise<PaymentInternalForm> {
    const [data, currencies, types] = await Promise.all([
      loadPaymentFormData(domesticAccounts),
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

  private async offerSplitPayment(): Promise<void> {
    const { recipientNrb, transferType } = this.controls;
    const type = transferType.value;
    const hasRight = await hasSplitPaymentRight(type);
    if (type !== transferType.value) return;
    const hasVatAccount = (this.account?.vatAccountId ?? 0) > 0;
    setSplitPaymentAvailable(
      this,
      hasRight && hasVatAccount && isSplitPaymentRecipientNrb(recipientNrb.value),
    );
  }
}
