import { host } from './host.ts';

/** A place on the earth, in degrees. */
export interface Location {
  readonly latitude: number;
  readonly longitude: number;
}

const statuses = ['denied', 'disabled', 'granted', 'restricted'] as const;
/** "unknown": the customer was never asked. */
export type LocationPermissionStatus = (typeof statuses)[number] | 'unknown';

export class LocationServiceDisabledException extends Error {
  override readonly name = 'LocationServiceDisabledException';

  constructor() {
    super('Location service is disabled on the device');
  }
}

export class LocationPermissionDisabledException extends Error {
  override readonly name = 'LocationPermissionDisabledException';

  constructor() {
    super('Location permission is disabled on the device');
  }
}

const call = (method: string, args?: Record<string, unknown>) =>
  host().call('corvin.plugins/corvin_geolocator', method, args);
const ask = async (method: string) => (await call(method)) === true;

/** Where the phone is. */
export const geolocator = {
  isLocationServiceEnabled: () => ask('isLocationServiceEnabled'),
  /** Asks the customer to switch positioning on. */
  requestService: () => ask('requestService'),
  requestPermission: () => ask('requestPermission'),

  async getPermissionStatus(): Promise<LocationPermissionStatus> {
    const status = await call('getPermissionStatus');
    return statuses.find((known) => known === status) ?? 'unknown';
  },

  getLastKnownLocation: () => locate('getLastKnownLocation'),
  getCurrentLocation: () => locate('getCurrentLocation', { timeoutMillis: 10_000 }),
};

async function locate(method: string, args?: Record<string, unknown>): Promise<Location | null> {
  if (!(await geolocator.isLocationServiceEnabled())) throw new LocationServiceDisabledException();
  if ((await geolocator.getPermissionStatus()) !== 'granted') throw new LocationPermissionDisabledException();
  const { latitude, longitude } = ((await call(method, args)) ?? {}) as Partial<Location>;
  return Number.isFinite(latitude) && Number.isFinite(longitude)
    ? { latitude: latitude!, longitude: longitude! }
    : null;
}
