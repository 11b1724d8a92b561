import { pushScreen } from '../../core/navigation/navigation.ts';
import { AclLevel, hasAccess } from '../../core/rights/rights.ts';
import { accountBloc } from '../accounts/accountBloc.ts';
import { openEventCentre } from '../events/openEventCentre.tsx';
import type { MenuSection } from '../menus/menu.ts';
import { notificationKinds } from '../notifications/notificationsMenu.ts';

/** What "Więcej" leads to. */
export const moreMenu: readonly MenuSection[] = [
  {
    title: 'Ustawienia',
    entries: [
      {
        key: 'more_settings_blik',
        title: 'BLIK',
        icon: 'cash-move',
        image: 'resources/images/logo_blik.png',
        isShown: async (rights) =>
          hasAccess(rights, 'blik', AclLevel.create) && (await accountBloc().accounts).length > 0,
        open: async () => {
          const { BlikSettingsScreen } = await import('../blik/BlikSettingsScreen.tsx');
          void pushScreen(<BlikSettingsScreen />);
        },
      },
      {
        key: 'more_settings_notifications',
        title: 'Powiadomienia na telefon',
        icon: 'device-mobile-message',
        isShown: (rights) => notificationKinds(rights).length > 0,
        open: async () => {
          const { PushNotificationSettingsMenuScreen } = await import(
            '../notifications/PushNotificationSettingsMenuScreen.tsx'
          );
          void pushScreen(<PushNotificationSettingsMenuScreen />);
        },
      },
      {
        key: 'more_settings_security',
        title: 'Logowanie i bezpieczeństwo',
        icon: 'shield-lock',
        open: async () => {
          const { LoginSecurityScreen } = await import('../settings/LoginSecurityScreen.tsx');
          void pushScreen(<LoginSecurityScreen />);
        },
      },
      {
        key: 'more_settings_notification',
        title: 'Podgląd środków i operacji',
        icon: 'eye-bolt',
        isShown: async () => (await accountBloc().accounts).length > 0,
        open: async () => {
          const { QuickPreviewSettingsScreen } = await import(
            '../settings/preview/QuickPreviewSettingsScreen.tsx'
          );
          void pushScreen(<QuickPreviewSettingsScreen />);
        },
      },
      {
        key: 'more_settings_appearance',
        title: 'Wygląd aplikacji',
        icon: 'palette',
        open: async () => {
          const { AppearanceScreen } = await import('../settings/AppearanceScreen.tsx');
          void pushScreen(<AppearanceScreen />);
        },
      },
    ],
  },
  {
    title: 'Kontakt z bankiem',
    entries: [
      {
        key: 'more_messages_bank_news',
        title: 'Centrum zdarzeń',
        icon: 'bell',
        open: openEventCentre,
      },
      {
        key: 'more_messages_pok',
        title: 'Placówki i bankomaty',
        icon: 'map-pin',
        open: async () => {
          const { PointsEntryScreen } = await import('../points/PointsEntryScreen.tsx');
          void pushScreen(<PointsEntryScreen />);
        },
      },
      {
        key: 'more_messages_contact',
        title: 'Dane kontaktowe',
        icon: 'headset',
        open: async () => {
          const { ContactDataScreen } = await import('../settings/contact/ContactDataScreen.tsx');
          void pushScreen(<ContactDataScreen />);
        },
      },
    ],
  },
  {
    title: 'Aplikacja',
    entries: [
      {
        key: 'more_info_about',
        title: 'Informacje o aplikacji',
        icon: 'info-circle',
        open: async () => {
          const { AboutAppScreen } = await import('../settings/about/AboutAppScreen.tsx');
          void pushScreen(<AboutAppScreen />);
        },
      },
    ],
  },
];
