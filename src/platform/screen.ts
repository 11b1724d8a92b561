import { readDeviceInfo } from './device.ts';
import { host } from './host.ts';

export async function lockPortrait(): Promise<void> {
  await host().call('screen', 'lockPortrait');
}

/** An iPhone zooms into the page at every field whose letters are as small as ours, and does not zoom out again. */
export async function preventFieldZoom(): Promise<void> {
  if ((await readDeviceInfo()).system !== 'iOS') return;
  document.querySelector<HTMLMetaElement>('meta[name=viewport]')!.content += ', maximum-scale=1';
}
