import { popUntilScreen, pushKeepingHome } from '../../core/navigation/navigation.ts';
import type { ResultAction } from '../payments/paymentKind.ts';

const loadScreen = async () => (await import('./MobileRechargesScreen.tsx')).MobileRechargesScreen;

/** Leads to the top-ups from a result, which ends every way that led to it. */
export const toTopUps: ResultAction = {
  label: 'LISTA DOŁADOWAŃ',
  run: async (statusUpdates) => {
    const TopUps = await loadScreen();
    void pushKeepingHome(<TopUps statusUpdates={statusUpdates} />);
  },
};

/** Goes back to the list when a page shows a top-up that somebody has changed. */
export async function backToTopUps(): Promise<void> {
  popUntilScreen(await loadScreen());
}
