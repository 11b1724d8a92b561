import { openScreen } from '../../core/navigation/openScreen.ts';

/** A way on for somebody who is not logged in. */
interface LoginLink {
  readonly label: string;
  /** Imports the screen that it opens. */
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
