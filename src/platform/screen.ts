import { host } from './host';

export async function lockPortrait(): Promise<void> {
  await host().call('screen', 'lockPortrait');
}
