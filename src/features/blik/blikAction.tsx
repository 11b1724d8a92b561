import { appContext } from '../../core/appContext.ts';
import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { BlikSettingsBloc } from '../../core/settings/blikSettings.ts';
import type { BlikSettings } from '../../models/settings.ts';
import type { ProductAction } from '../actions/actionList.ts';

/** One bank leaves BLIK to an outside application, which the customer knows by its name. */
export const blikTitle = (): string => {
  const { isDedicatedBankStoreBuild, settings } = appContext();
  const name = isDedicatedBankStoreBuild && settings.outsidePaymentName;
  return name ? `BLIK w ${name}` : 'BLIK';
};

export async function openBlik(): Promise<void> {
  if (appContext().isDedicatedBankStoreBuild) {
    const { outsidePaymentAppLauncher } = await import('./outsidePaymentApp.ts');
    return outsidePaymentAppLauncher();
  }
  const { openBlikCode } = await import('./openBlik.tsx');
  openBlikCode();
}

/** The tile that leads to BLIK. `isOffered` decides where the application has a BLIK of its own. */
export const blikAction = (
  key: string,
  isOffered: (settings: BlikSettings) => boolean,
): ProductAction<unknown> => ({
  key,
  group: 'Kod',
  get title() {
    return blikTitle();
  },
  icon: 'cash-move',
  image: 'resources/images/logo_blik_no_background.png',
  isAvailable: async () =>
    appContext().isDedicatedBankStoreBuild || isOffered(await blocProvider.get(BlikSettingsBloc).known()),
  run: openBlik,
});
