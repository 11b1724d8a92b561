import { popUntilScreen, pushKeepingHome } from '../../core/navigation/navigation.ts';
import type { ResultAction } from '../payments/paymentKind.ts';

const loadScreen = async () => (await import('./MobileRechargesScreen.tsx')).MobileRechargesScreen;

/** From a result, which ends every way that led to it. */
export const toTopUps: ResultAction = {
  label: 'LISTA DOŁADOWAŃ',
  run: async (signed) => {
    const TopUps = await loadScreen();
    void pushKeepingHome(<TopUps signed={signed} />);
  },
};

/** What was shown of a top-up is old. */
export async function backToTopUps(): Promise<void> {
  popUntilScreen(await loadScreen());
}
