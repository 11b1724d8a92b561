import { host } from './host.ts';

const supported = ['app_store', 'google_play', 'app_gallery'];

/** Opens an application's page in the store of that name. */
export async function openStorePage(storeApplicationId: string, storeName: string): Promise<string> {
  if (!supported.includes(storeName)) {
    throw new Error(`Store ${storeName} not supported. Supported stores: ${supported.join(' ')}`);
  }
  const args = { storeApplicationId, storeName };
  return (await host().call('corvin.plugins/corvin_app_rate', 'openStore', args)) as string;
}
