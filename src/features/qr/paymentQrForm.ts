import { appContext } from '../../core/appContext.ts';
import type { AccountModel } from '../../models/accounts.ts';
import { FormControlGroup } from '../../ui/forms/formControlGroup.ts';
import { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import { FormValidators } from '../../ui/forms/validators.ts';
import { plnId } from '../payments/paymentAccounts.ts';
import { accountField } from '../payments/paymentForm.ts';
import { requestFor } from './qrTransferData.ts';

/** What the customer wants to be paid, and where. */
export class PaymentQrForm extends FormControlGroup<{
  accountId: FormFieldControl<number>;
  amount: FormFieldControl<string>;
  currencyId: FormFieldControl<number>;
  title: FormFieldControl<string>;
}> {
  constructor(private readonly accounts: readonly AccountModel[]) {
    const accountId = accountField('NA RACHUNEK', accounts);
    const amount = new FormFieldControl<string>({
      label: 'KWOTA',
      hint: 'Podaj kwotę przelewu',
      maxLength: 12,
      validators: [FormValidators.max(10_000_000)],
    });
    const currencyId = new FormFieldControl<number>({
      label: 'WALUTA',
      required: true,
      options: [{ value: plnId, label: 'PLN' }],
    });
    const title = new FormFieldControl<string>({
      label: 'TYTUŁEM',
      hint: 'Podaj tytuł przelewu',
      value: 'Przelew środków',
      required: true,
      maxLength: 32,
      validators: [FormValidators.qrChars, FormValidators.minLength(2), FormValidators.maxLength(32)],
    });
    super({ accountId, amount, currencyId, title }, {});
    accountId.setValue(accounts[0]!.accountId);
  }

  get qrText(): string {
    const { accountId, amount, title } = this.controls;
    const nrb = this.accounts.find((account) => account.accountId === accountId.value)?.nrb ?? '';
    const name = appContext().user?.name ?? '';
    return requestFor({ nrb, name, title: title.value ?? '', amount: amount.value }).toText();
  }
}
