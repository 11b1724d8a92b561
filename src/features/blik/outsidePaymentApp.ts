/*
 * Picks the application identifier that fits the device from the settings, hands it to the
 * platform together with the optional links, and logs the answer.
 */
import { appContext } from '../../core/appContext.ts';
import { appLogger } from '../../core/log.ts';
import { openApplication } from '../../platform/applications.ts';

/** Opens BLIK in the payment application of another firm, or offers that application. */
export async function outsidePaymentAppLauncher(): Promise<void> {
  const { settings, deviceInfo } = appContext();
  // Without device info this is false, so the Android package is looked up.
  const isIos = deviceInfo?.system === 'iOS';
  const application = isIos ? settings.outsidePaymentIosLink : settings.outsidePaymentPackage;
  // Null and an empty string both end here, before the platform is asked. The function is async,
  // so the caller gets a rejected promise.
  if (!application) throw new Error(`The ${isIos ? 'iosUrlScheme' : 'androidPackageName'} can not be empty`);
  const answer = await openApplication({
    application,
    link: settings.outsidePaymentLink ?? null,
    storeLink: settings.outsidePaymentStoreLink ?? null,
  });
  appLogger().info(`Outside payment application: ${answer}`);
}
