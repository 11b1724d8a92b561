import { openScreen } from '../../core/navigation/openScreen.ts';

/** A link to what a customer can use without a login. */
interface LoginLink {
  readonly label: string;
  /** Imports the link's screen, and opens it. */
  readonly open: () => unknown;
}

/** The foot of the login screen. */
export const loginLinks: readonly LoginLink[] = [
  {
    label: 'KONTAKT',
    open: () => openScreen(import('../settings/contact/ContactDataScreen.tsx'), 'ContactDataScreen'),
  },
  {
    label: 'PLACÓWKI I BANKOMATY',
    open: () => openScreen(import('../points/PointsEntryScreen.tsx'), 'PointsEntryScreen'),
  },
];
