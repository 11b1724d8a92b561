import { type Channel, method } from '../channel.ts';

/** Where the phone is, and whether the application may know it. */
export class Whereabouts {
  /** The middle of Kraków, where the customer of the project's bank lives. */
  position = { latitude: 50.0497, longitude: 19.9461 };
  isOn = true;
  permission: 'unknown' | 'granted' | 'denied' = 'unknown';
}

/** A computer shows no dialogs of the phone: who is asked agrees, unless he has refused before. */
export function geolocator(whereabouts: Whereabouts): Channel {
  const locate = () => (whereabouts.isOn ? whereabouts.position : null);
  return {
    isLocationServiceEnabled: method({}, () => whereabouts.isOn),
    requestService: method({}, () => whereabouts.isOn),
    getPermissionStatus: method({}, () => whereabouts.permission),
    requestPermission: method({}, () => {
      if (whereabouts.permission === 'unknown') whereabouts.permission = 'granted';
      return whereabouts.permission === 'granted';
    }),
    getLastKnownLocation: method({}, locate),
    getCurrentLocation: method({ timeoutMillis: 'count' }, locate),
  };
}
