import { openScreen } from '../../core/navigation/openScreen.ts';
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
          hasAccess(rights, 'blik', AclLevel.create) && (await accountBloc().known()).length > 0,
        open: () => openScreen(import('../blik/BlikSettingsScreen.tsx'), 'BlikSettingsScreen'),
      },
      {
        key: 'more_settings_notifications',
        title: 'Powiadomienia na telefon',
        icon: 'device-mobile-message',
        isShown: (rights) => notificationKinds(rights).length > 0,
        open: () =>
          openScreen(
            import('../notifications/PushNotificationSettingsMenuScreen.tsx'),
            'PushNotificationSettingsMenuScreen',
          ),
      },
      {
        key: 'more_settings_security',
        title: 'Logowanie i bezpieczeństwo',
        icon: 'shield-lock',
        open: () => openScreen(import('../settings/LoginSecurityScreen.tsx'), 'LoginSecurityScreen'),
      },
      {
        key: 'more_settings_notification',
        title: 'Podgląd środków i operacji',
        icon: 'eye-bolt',
        isShown: async () => (await accountBloc().known()).length > 0,
        open: () =>
          openScreen(
            import('../settings/preview/QuickPreviewSettingsScreen.tsx'),
            'QuickPreviewSettingsScreen',
          ),
      },
      {
        key: 'more_settings_appearance',
        title: 'Wygląd aplikacji',
        icon: 'palette',
        open: () => openScreen(import('../settings/AppearanceScreen.tsx'), 'AppearanceScreen'),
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
        open: () => openScreen(import('../points/PointsEntryScreen.tsx'), 'PointsEntryScreen'),
      },
      {
        key: 'more_messages_contact',
        title: 'Dane kontaktowe',
        icon: 'headset',
        open: () => openScreen(import('../settings/contact/ContactDataScreen.tsx'), 'ContactDataScreen'),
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
        open: () => openScreen(import('../settings/about/AboutAppScreen.tsx'), 'AboutAppScreen'),
      },
    ],
  },
];
