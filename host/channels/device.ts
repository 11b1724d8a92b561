import { randomBytes } from 'node:crypto';
import { type Channel, method } from '../channel.ts';
import type { KeptTexts } from '../keptTexts.ts';

/** What kind of phone this is. */
export interface Device {
  platform: 'android' | 'ios';
  manufacturer: string;
  model: string;
  hardware: string;
  release: string;
  rooted: boolean;
  emulated: boolean;
  googleServices: boolean;
  huaweiServices: boolean;
  biometryTypes: ('face' | 'face_id' | 'fingerprint' | 'iris' | 'touch_id')[];
}

export const usualDevice: Device = {
  platform: 'android',
  manufacturer: 'tallo',
  model: 'Desk',
  hardware: 'software',
  release: '15',
  rooted: false,
  emulated: false,
  googleServices: true,
  huaweiServices: false,
  biometryTypes: ['fingerprint'],
};

export function device(traits: Device, own: KeptTexts): Channel {
  const { platform, manufacturer, model, hardware, release, rooted, emulated } = traits;
  return {
    info: method({}, async () => ({
      platform,
      id: await own.readOrMake('id', () => randomBytes(8).toString('hex')),
      manufacturer,
      model,
      hardware,
      release,
      rooted,
      emulated,
    })),
  };
}

export const mobileServices = ({ googleServices, huaweiServices }: Device): Channel => ({
  isGMS: method({}, () => googleServices),
  isHMS: method({}, () => huaweiServices),
});

/** A window on a computer has no orientation to lock. */
export const screen: Channel = { lockPortrait: method({}, () => null) };
