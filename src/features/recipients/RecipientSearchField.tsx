import { SearchField } from '../../ui/fields/SearchField.tsx';
import type { PaymentRecipientBloc } from './paymentRecipientBloc.ts';

export function RecipientSearchField({ recipients }: { recipients: PaymentRecipientBloc }) {
  return <SearchField control={recipients.searchControl} />;
}
