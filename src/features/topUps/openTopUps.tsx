import { popUntilScreen, pushKeepingHome } from '../../core/navigation/navigation.ts';

const loadScreen = async () => (await import('./MobileRechargesScreen.tsx')).MobileRechargesScreen;

/** From a result, which ends every way that led to it. */
export const toTopUps = {
  label: 'LISTA DOŁADOWAŃ',
  run: async () => {
    const TopUps = await loadScreen();
    void pushKeepingHome(<TopUps />);
  },
};

/** What was shown of a top-up is old. */
export async function backToTopUps(): Promise<void> {
  popUntilScreen(await loadScreen());
}
