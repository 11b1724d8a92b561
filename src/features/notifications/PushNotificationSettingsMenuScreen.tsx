import type { ReactElement } from 'react';
import { pushScreen } from '../../core/navigation/navigation.ts';
import { AclRightsBuilder } from '../../ui/gates/AclRightsBuilder.tsx';
import { ScreenFrame } from '../../ui/layout/ScreenFrame.tsx';
import { MenuRow } from '../../ui/rows/MenuRow.tsx';
import { type NotificationKind, notificationKinds } from './notificationsMenu.ts';
import { PushLoginSettingsScreen, PushStandingOrdersSettingsScreen } from './outcomeSettingsScreens.tsx';
import { PushBalanceSettingsScreen } from './PushBalanceSettingsScreen.tsx';
import { PushOperationsSettingsScreen } from './PushOperationsSettingsScreen.tsx';

const entries: Record<NotificationKind, { title: string; description: string; screen: ReactElement }> = {
  operations: {
    title: 'Zmiana salda',
    description: 'Powiadomienia o zmianie salda na rachunku',
    screen: <PushOperationsSettingsScreen />,
  },
  login: {
    title: 'Logowanie',
    description: 'Powiadomienia o logowaniu na Twoje konto w bankowości internetowej Tallo Web.',
    screen: <PushLoginSettingsScreen />,
  },
  balance: {
    title: 'Stan salda',
    description: 'Powiadomienia o wysokości salda na rachunku wysyłane cyklicznie',
    screen: <PushBalanceSettingsScreen />,
  },
  standingOrders: {
    title: 'Zlecenia stałe',
    description: 'Powiadomienia o realizacji zleceń stałych',
    screen: <PushStandingOrdersSettingsScreen />,
  },
};

/** What the bank can notify the customer's phone of. */
export function PushNotificationSettingsMenuScreen() {
  return (
    <ScreenFrame title="Powiadomienia">
      <AclRightsBuilder>
        {(rights) =>
          notificationKinds(rights).map((kind) => {
            const { title, description, screen } = entries[kind];
            return (
              <MenuRow
                key={kind}
                title={title}
                description={description}
                onPress={() => void pushScreen(screen)}
              />
            );
          })
        }
      </AclRightsBuilder>
    </ScreenFrame>
  );
}
