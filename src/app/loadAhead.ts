import { whenIdle } from '../core/idle.ts';
import { appLogger } from '../core/log.ts';

/** What most customers open from the home screen, the most wanted first. */
const screens: readonly (() => Promise<unknown>)[] = [
  () => import('../features/payments/PaymentFormScreen.tsx'),
  () => import('../features/transfers/domestic/domesticTransfer.tsx'),
  () => import('../features/accounts/AccountPreviewScreen.tsx'),
  () => import('../features/blik/openBlik.tsx'),
  () => import('../features/recipients/RecipientsListScreen.tsx'),
  () => import('../features/recipients/PaymentRecipientScreen.tsx'),
  () => import('../features/events/EventCentreScreen.tsx'),
  () => import('../features/settings/LoginSecurityScreen.tsx'),
  () => import('../features/accounts/AccountDetailsScreen.tsx'),
];

/** Milliseconds that home has for itself before other screens are loaded. */
const headStart = 2000;

let begun = false;

/** Loads screens one after the other while the application rests, so that a tap finds them there. */
export async function loadAhead(): Promise<void> {
  if (begun) return;
  begun = true;
  await new Promise((resolve) => setTimeout(resolve, headStart));
  try {
    for (const load of screens) {
      await new Promise<unknown>(whenIdle);
      await load();
    }
  } catch (error) {
    appLogger().warning('Unable to load screens ahead.', error);
  }
}
