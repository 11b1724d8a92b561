import { TextInputField } from '../../ui/fields/TextInputField.tsx';
import { Icon } from '../../ui/icons/Icon.tsx';
import type { PaymentRecipientBloc } from './paymentRecipientBloc.ts';
import css from './RecipientSearchField.module.css';

/** Stays in sight while the recipients under it scroll. */
export function RecipientSearchField({ recipients }: { recipients: PaymentRecipientBloc }) {
  return (
    <TextInputField
      className={css.field}
      control={recipients.searchControl}
      markOptional={false}
      suffix={<Icon name="search" size={18} className={css.icon} />}
    />
  );
}
