import { useBlocState } from '../../core/bloc/hooks.ts';
import type { AccountModel } from '../../models/accounts.ts';
import { AmountTextView } from '../../ui/amounts/AmountTextView.tsx';
import type { FieldProps } from '../../ui/fields/FormInputView.tsx';
import { OptionSelectField } from '../../ui/fields/OptionSelectField.tsx';
import { formatNrbAccountNumber } from '../../ui/format/accountNumbers.ts';
import { textOrDashes } from '../../ui/format/texts.ts';
import { AppIconView } from '../../ui/marks/AppIconView.tsx';
import { AppTextLabel } from '../../ui/text/AppTextLabel.tsx';
import { fittingNumberSize } from '../../ui/text/fit.ts';
import { accountBloc } from './accountBloc.ts';
import css from './AccountSelectField.module.css';

interface AccountSelectFieldProps extends FieldProps<number> {
  /** Name and number alone. */
  plain?: boolean;
  onChanged?: (accountId: number) => void;
}

/** One of the customer's accounts, with what is on it. The form holds its id. */
export function AccountSelectField({ plain, ...props }: AccountSelectFieldProps) {
  // What is on it changes while the form is open.
  useBlocState(accountBloc());
  return (
    <OptionSelectField
      {...props}
      drawOption={(accountId) => {
        const account = accountBloc().findById(accountId);
        return account && <AccountOption account={account} plain={plain} />;
      }}
    />
  );
}

/** Also stands for an account that was chosen elsewhere. */
export function AccountOption({ account, plain }: { account: AccountModel; plain?: boolean }) {
  const { friendlyName, nrb, availableAmount, currency } = account;
  const number = textOrDashes(formatNrbAccountNumber(nrb));
  return (
    <span className={css.account} data-plain={plain}>
      {!plain && <AppIconView name="wallet" colour="button-1" size={40} />}
      <span className={css.texts}>
        <AppTextLabel text={friendlyName} font="heading" maxLines={2} />
        <span className={css.number} style={{ fontSize: fittingNumberSize(12, number) }}>
          {number}
        </span>
        {!plain && (
          <AmountTextView
            className={css.amount}
            amount={availableAmount}
            currency={currency}
            size={12}
            weight={600}
            font="heading"
          />
        )}
      </span>
    </span>
  );
}
