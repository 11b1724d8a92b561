import { useBlocState } from '../../core/bloc/hooks.ts';
import { translate } from '../../core/translate.ts';
import type { Recipient } from '../../models/recipients.ts';
import { useAskAgain } from '../../ui/gates/useAskAgain.ts';
import { PagedListBody } from '../../ui/lists/PagedListBody.tsx';
import { NoContentView } from '../../ui/states/NoContentView.tsx';
import type { PaymentRecipientBloc } from './paymentRecipientBloc.ts';
import { RecipientListItem } from './RecipientListItem.tsx';
import { RecipientSearchField } from './RecipientSearchField.tsx';
import css from './RecipientCategoryList.module.css';

interface Words {
  header: string;
  body: string;
}

interface RecipientCategoryListProps {
  recipients: PaymentRecipientBloc;
  onChoose: (recipient: Recipient) => void;
  /** What stands here where the customer has saved no such recipient. */
  empty?: Words;
}

/** The recipients that the bloc shows now, under the field in which the customer looks for one. */
export function RecipientCategoryList({ recipients, onChoose, empty }: RecipientCategoryListProps) {
  return (
    <div className={css.list}>
      <RecipientSearchField recipients={recipients} />
      <PagedListBody
        bloc={recipients}
        rowHeight={75}
        isLive
        empty={<NoRecipients recipients={recipients} empty={empty} />}
      >
        {(recipient) => <RecipientListItem recipient={recipient} onPress={() => onChoose(recipient)} />}
      </PagedListBody>
      <MissingRecipients recipients={recipients} />
    </div>
  );
}

/** Asks again for the recipients that could not be loaded. Shows nothing: they come into the list. */
function MissingRecipients({ recipients }: { recipients: PaymentRecipientBloc }) {
  useBlocState(recipients);
  useAskAgain(recipients.isIncomplete, () => recipients.loadNextPage());
  return null;
}

function NoRecipients({ recipients, empty }: Omit<RecipientCategoryListProps, 'onChoose'>) {
  useBlocState(recipients);
  const words = recipients.isSearching
    ? {
        header: 'Brak wyników',
        body: `Nie znaleźliśmy takiego odbiorcy. Wpisz jego przyjazną nazwę${recipients.showsAll ? '' : ' i szukaj w zakładce Wszyscy'}.`,
      }
    : (empty ?? {
        header: translate('view_recipients_list_category_no_content_header'),
        body: translate('view_recipients_list_category_no_content_body'),
      });
  return <NoContentView className={css.empty} {...words} />;
}
