import { host } from './host.ts';

/** Opens the page of the phone's settings on which its owner decides what this application may do. */
export async function openAppSystemSettings(): Promise<void> {
  await host().call('corvin.plugins/corvin_app_settings', 'openAppSystemSettings');
}
