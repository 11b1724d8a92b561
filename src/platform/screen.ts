import { host } from './host.ts';

export async function lockPortrait(): Promise<void> {
  await host().call('screen', 'lockPortrait');
}
