import { useOwnBloc } from '../../core/bloc/hooks.ts';
import type { ListDefinition } from '../../core/lists/listDefinition.ts';
import { lists } from '../../core/lists/lists.ts';
import { MergedListBloc } from '../../core/lists/mergedListBloc.ts';
import { PagedListBloc } from '../../core/lists/pagedListBloc.ts';
import { type AclRights, hasAccess } from '../../core/rights/rights.ts';
import { translate } from '../../core/translate.ts';
import { MobileAuthorization } from '../../models/authorization.ts';
import { BankMessage } from '../../models/bankMessages.ts';
import { BankNews } from '../../models/bankNews.ts';
import { AclRightsBuilder } from '../../ui/gates/AclRightsBuilder.tsx';
import { TabbedScreen } from '../../ui/layout/TabbedScreen.tsx';
import { BankMessageListItem } from '../messages/BankMessageListItem.tsx';
import { BankMessagesTab } from '../messages/BankMessagesTab.tsx';
import { BankNewsListItem } from '../news/BankNewsListItem.tsx';
import { type BankEvent, dateOfEvent } from './bankEvent.ts';
import { EventListItem } from './EventListItem.tsx';
import { MonthGroupedEventList } from './MonthGroupedEventList.tsx';
import { PushMessageRow } from './PushMessageRow.tsx';

/** Whatever the bank tells the customer or wants from him, all together and by its kind. */
export function EventCentreScreen() {
  return (
    <AclRightsBuilder>
      {(rights) => (
        <TabbedScreen
          title={translate('view_event_centre_app_bar_label')}
          tabs={[
            { id: 'all', title: 'Wszystkie', view: <AllEvents rights={rights} /> },
            ...(hasAccess(rights, 'authMobile')
              ? [
                  {
                    id: 'authorizations',
                    title: translate('view_event_centre_authorizations'),
                    view: <Events list={lists.authorizations} />,
                  },
                ]
              : []),
            { id: 'push', title: 'Powiadomienia', view: <Events list={lists.pushMessages} /> },
            {
              id: 'messages',
              title: translate('view_event_centre_bank_messages'),
              view: <BankMessagesTab />,
            },
            {
              id: 'news',
              title: translate('view_event_centre_bank_news'),
              view: <Events list={lists.bankNews} />,
            },
          ]}
        />
      )}
    </AclRightsBuilder>
  );
}

/** Of two events of the same moment the one that asks for more stands first. */
function AllEvents({ rights }: { rights: AclRights }) {
  const events = useOwnBloc(
    () =>
      new MergedListBloc<BankEvent>(
        [
          ...(hasAccess(rights, 'authMobile') ? [new PagedListBloc(lists.authorizations())] : []),
          new PagedListBloc(lists.pushMessages()),
          new PagedListBloc(lists.bankNews()),
          ...(hasAccess(rights, 'bankMessages') ? [new PagedListBloc(lists.bankMessages())] : []),
        ],
        dateOfEvent,
      ),
  );
  return <MonthGroupedEventList bloc={events}>{drawEvent}</MonthGroupedEventList>;
}

function Events<T extends BankEvent>({ list }: { list: () => ListDefinition<T> }) {
  const events = useOwnBloc(() => new PagedListBloc(list()));
  return <MonthGroupedEventList bloc={events}>{drawEvent}</MonthGroupedEventList>;
}

function drawEvent(event: BankEvent) {
  if (event instanceof MobileAuthorization) return <EventListItem authorization={event} />;
  if (event instanceof BankMessage) return <BankMessageListItem message={event} />;
  if (event instanceof BankNews) return <BankNewsListItem news={event} />;
  return <PushMessageRow message={event} />;
}
