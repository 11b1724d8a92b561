import { fetchMobileOperators } from '../../api/mobileRecharges.ts';
import { AnswerError } from '../../core/rest/answer.ts';
import { send } from '../../core/rest/send.ts';
import { translate } from '../../core/translate.ts';
import type { MobileOperator } from '../../models/mobileRecharges.ts';
import { formatAmount, parseAmountValue } from '../../ui/format/amount.ts';
import { FormFieldControl } from '../../ui/forms/formFieldControl.ts';
import { onceFinished } from '../../ui/forms/validators.ts';
import { plnId } from '../payments/paymentAccounts.ts';
import { phoneValidator } from '../transfers/identifierValidators.ts';

/** Whose phones can be topped up. Without any there is nothing to fill in. */
export async function loadOperators(): Promise<MobileOperator[]> {
  const { data } = await send(fetchMobileOperators());
  const operators = data?.mobileOperators?.filter((operator) => operator !== null) ?? [];
  if (operators.length === 0) throw new AnswerError('The answer holds no operators.');
  return operators;
}

const anyAmount = 'Podaj kwotę doładowania';

/** What a top-up and a saved phone number share. */
export function topUpFields(operators: readonly MobileOperator[]) {
  const mobileRechargeOperatorId = new FormFieldControl<number>({
    label: 'OPERATOR',
    required: true,
    options: operators.map(({ mobileRechargeOperatorId: id, name }) => ({ value: id!, label: name })),
  });
  const chosen = () =>
    operators.find((operator) => operator.mobileRechargeOperatorId === mobileRechargeOperatorId.value);
  const amount = new FormFieldControl<string>({
    label: 'KWOTA DOŁADOWANIA',
    required: true,
    maxLength: 12,
    validators: [operatorAmountValidator(chosen)],
  });
  mobileRechargeOperatorId.follow(() => {
    amount.setHint(chosen()?.availableAmount?.replaceAll(',', ', ') || anyAmount).recheck();
  });
  return {
    mobileRechargeOperatorId,
    phoneNumber: new FormFieldControl<string>({
      label: 'NUMER TELEFONU',
      hint: 'Podaj numer telefonu',
      required: true,
      maxLength: 9,
      validators: [phoneValidator],
    }),
    amount,
    currencyId: new FormFieldControl<number>({
      label: 'WALUTA',
      required: true,
      options: [{ value: plnId, label: 'PLN' }],
    }),
  };
}

/** Operators sell whole złoty: within limits, or only certain sums. */
const operatorAmountValidator = (chosen: () => MobileOperator | undefined) =>
  onceFinished<string>((value) => {
    const operator = chosen();
    const amount = parseAmountValue(value);
    if (!operator) return translate('validator_amountMobileNoOperator');
    if (amount === null) return translate('validator_amountDouble');
    if (!Number.isInteger(amount)) return translate('validator_amountInt');
    const { minAmount, maxAmount, availableAmount } = operator;
    if (minAmount && minAmount > 0 && amount < minAmount)
      return translate('validator_amountMobileMin', { min: `${formatAmount(minAmount)} zł` });
    if (maxAmount && maxAmount > 0 && amount > maxAmount)
      return translate('validator_amountMobileMax', { max: `${formatAmount(maxAmount)} zł` });
    if (availableAmount && !availableAmount.split(',').some((sum) => parseAmountValue(sum) === amount))
      return translate('validator_amountMobileAvailable', { available: availableAmount });
    return null;
  });
