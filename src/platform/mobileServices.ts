import { readDeviceInfo } from './device.ts';
import { host } from './host.ts';

const isIos = async () => (await readDeviceInfo()).system === 'iOS';
const ask = async (method: string) => (await host().call('corvin_gms_hms_detector', method)) === true;

/** Whose mobile services the phone carries; an iPhone needs none of its own to use Google's. */
export const mobileServices = {
  isGms: async () => (await isIos()) || ask('isGMS'),
  isHms: async () => !(await isIos()) && ask('isHMS'),
};
