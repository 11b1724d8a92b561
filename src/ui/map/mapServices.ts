import { appContext } from '../../core/appContext.ts';
import { mobileServices } from '../../platform/mobileServices.ts';

/** Each store's build offers maps on the phones that have its maker's services; a failure says that there are none. */
export async function checkMapServices(): Promise<void> {
  const { storeType } = appContext();
  if (storeType === 'app_store') return;
  if (storeType === 'google_play' && (await mobileServices.isGms())) return;
  if (storeType === 'app_gallery' && (await mobileServices.isHms())) return;
  throw new Error('No services available');
}

/** For the map of a single place, which works with the services of any maker. */
export async function checkAnyMapServices(): Promise<void> {
  if (!(await mobileServices.isGms()) && !(await mobileServices.isHms()))
    throw new Error('No services available');
}
