import { host } from './host.ts';

/** The phone as the bank knows it. */
export interface DeviceInfo {
  id: string;
  name: string;
  model: string;
  hardware: string;
  /** "Android" or "iOS" */
  system: string;
  systemVersion: string;
  /** "mobile" */
  form: string;
  rooted: boolean;
  emulated: boolean;
}

interface PhoneInfo {
  platform: string;
  id: string;
  /** Only iOS lets the customer name his phone. */
  name?: string;
  manufacturer: string;
  model: string;
  hardware: string;
  release: string;
  rooted: boolean;
  emulated: boolean;
}

export async function readDeviceInfo(): Promise<DeviceInfo> {
  const { platform, id, name, manufacturer, model, hardware, release, rooted, emulated } = (await host().call(
    'device',
    'info',
  )) as PhoneInfo;
  return {
    id,
    name: name ?? `${manufacturer.charAt(0).toUpperCase()}${manufacturer.slice(1)} ${model}`,
    model,
    hardware,
    system: platform === 'android' ? 'Android' : 'iOS',
    systemVersion: release,
    form: 'mobile',
    rooted,
    emulated,
  };
}
