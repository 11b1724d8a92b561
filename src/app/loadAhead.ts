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

/** Home itself comes first. */
const headStart = 1000;

let begun = false;

/** Loads screens one after the other while the application rests, so that a tap finds them there. */
export async function loadAhead(): Promise<void> {
  if (begun) return;
  begun = true;
  await new Promise((resolve) => setTimeout(resolve, headStart));
  try {
    for (const load of screens) {
      await rest();
      await load();
    }
  } catch (error) {
    appLogger().warning('Unable to load screens ahead.', error);
  }
}

/** Not every web view tells when it rests. */
const rest = (): Promise<unknown> =>
  new Promise((resolve) => {
    if ('requestIdleCallback' in window) requestIdleCallback(resolve);
    else setTimeout(resolve, 100);
  });
