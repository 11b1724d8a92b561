import { type Channel, method } from '../channel.ts';
import type { KeptTexts } from '../keptTexts.ts';

export function preferences(texts: KeptTexts): Channel {
  const done = async (change: Promise<void>) => {
    await change;
    return true;
  };
  return {
    read: method({ key: 'text' }, ({ key }) => texts.read(key)),
    write: method({ key: 'text', value: 'text' }, ({ key, value }) => done(texts.write(key, value))),
    remove: method({ key: 'text' }, ({ key }) => done(texts.remove(key))),
    clear: method({}, () => done(texts.clear())),
  };
}
