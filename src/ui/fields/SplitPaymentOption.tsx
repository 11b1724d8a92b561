import type { AccountModel } from '../../models/accounts.ts';
import { AmountTextView } from '../amounts/AmountTextView.tsx';
import type { FormFieldControl } from '../forms/formFieldControl.ts';
import { useControl } from '../forms/useControl.ts';
import { Icon } from '../icons/Icon.tsx';
import { AmountFormField } from './AmountFormField.tsx';
import { CheckboxField } from './CheckboxField.tsx';
import { ExpandingSection } from './ExpandingSection.tsx';
import { FieldStack } from './FieldStack.tsx';
import { TextInputField } from './TextInputField.tsx';
import css from './SplitPaymentOption.module.css';

interface SplitPaymentControls {
  readonly splitPaymentAdd: FormFieldControl<boolean>;
  readonly splitPaymentProviderIdentifier: FormFieldControl<string>;
  readonly splitPaymentInvoiceNumber: FormFieldControl<string>;
  readonly splitPaymentVatAmount: FormFieldControl<string>;
  readonly splitPaymentDescription: FormFieldControl<string>;
}

interface SplitPaymentOptionProps {
  controls: SplitPaymentControls;
  /** The account that pays, once it is chosen. */
  account: AccountModel | null;
}

/** Lets the customer pay the VAT of an invoice from his VAT account, where the bank offers that. */
export function SplitPaymentOption({ controls, account }: SplitPaymentOptionProps) {
  const { splitPaymentAdd } = controls;
  const choice = useControl(splitPaymentAdd);
  return (
    <ExpandingSection isOpen={choice?.disabled === false}>
      <FieldStack>
        <CheckboxField control={splitPaymentAdd} markOptional={false} />
        <ExpandingSection isOpen={choice?.value === true}>
          <FieldStack>
            <TextInputField control={controls.splitPaymentProviderIdentifier} />
            <TextInputField control={controls.splitPaymentInvoiceNumber} />
            <div>
              <AmountFormField
                control={controls.splitPaymentVatAmount}
                suffix={account && <span className={css.currency}>{account.currency}</span>}
              />
              {account && <VatAvailableFundsView account={account} />}
            </div>
            <TextInputField control={controls.splitPaymentDescription} />
          </FieldStack>
        </ExpandingSection>
      </FieldStack>
    </ExpandingSection>
  );
}

/** What the chosen account's VAT account holds. */
function VatAvailableFundsView({ account }: { account: AccountModel }) {
  return (
    <div className={css.funds}>
      <p className={css.balance}>
        Dostępne środki VAT:
        <AmountTextView amount={account.vatAccountAvailableAmount} currency={account.currency} />
      </p>
      <p className={css.explanation}>
        <Icon name="info-circle" size={18} />W przypadku niewystarczającej ilości środków na rachunku VAT,
        różnica będzie pokryta z salda rachunku głównego.
      </p>
    </div>
  );
}
