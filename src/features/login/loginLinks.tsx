import { pushScreen } from '../../core/navigation/navigation.ts';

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
    open: async () => {
      const { ContactDataScreen } = await import('../settings/contact/ContactDataScreen.tsx');
      void pushScreen(<ContactDataScreen />);
    },
  },
  {
    label: 'PLACÓWKI I BANKOMATY',
    open: async () => {
      const { PointsEntryScreen } = await import('../points/PointsEntryScreen.tsx');
      void pushScreen(<PointsEntryScreen />);
    },
  },
];
