import { useOwnBloc } from '../../core/bloc/hooks.ts';
import { lists } from '../../core/lists/lists.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { AclLevel, hasAccess, hasRights } from '../../core/rights/rights.ts';
import { translate } from '../../core/translate.ts';
import { AclRightsBuilder } from '../../ui/gates/AclRightsBuilder.tsx';
import { ErrorContent } from '../../ui/states/ErrorContent.tsx';
import { NoContentView } from '../../ui/states/NoContentView.tsx';
import { MonthGroupedEventList } from '../events/MonthGroupedEventList.tsx';
import { BankMessageListItem } from './BankMessageListItem.tsx';
import { WriteMessageButton } from './WriteMessageButton.tsx';
import css from './BankMessagesTab.module.css';

const writing = ['bankMessages', 'ownBankMessages'] as const;

/** What the customer and the bank write to each other. */
export function BankMessagesTab() {
  return (
    <AclRightsBuilder>
      {(rights) =>
        hasAccess(rights, 'bankMessages') ? (
          <>
            <BankMessages />
            {hasRights(rights, writing, { level: AclLevel.create, all: true }) && <WriteMessageButton />}
          </>
        ) : (
          <ErrorContent
            header="Brak uprawnień"
            body="Wygląda na to, że nie masz uprawnień aby wyświetlać wiadomości."
          />
        )
      }
    </AclRightsBuilder>
  );
}

function BankMessages() {
  const messages = useOwnBloc(() => new PagedListBloc(lists.bankMessages()));
  return (
    <div className={css.list}>
      <MonthGroupedEventList
        bloc={messages}
        empty={
          <NoContentView
            className={css.empty}
            header={translate('view_messages_list_no_content_label')}
            body={translate('view_messages_list_no_content_body')}
          />
        }
      >
        {(message) => <BankMessageListItem message={message} />}
      </MonthGroupedEventList>
    </div>
  );
}
