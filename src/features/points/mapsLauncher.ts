import { appContext } from '../../core/appContext.ts';
import type { Location } from '../../platform/geolocator.ts';
import { openLink } from '../../ui/links/openLink.ts';

export const mapModes = ['driving', 'walking', 'bicycling'] as const;
export type MapMode = (typeof mapModes)[number];

const positionText = ({ latitude, longitude }: Location) => `${latitude},${longitude}`;

const mapsNavigationIntentLink = (place: Location, mode: MapMode) =>
  `google.navigation:q=${positionText(place)}&mode=${mode[0]}`;

/** Hands a place to the application that leads there. */
export const MapsLauncher = {
  /** An iPhone's own maps ask themselves how the customer travels. */
  async navigateDirectly(place: Location): Promise<boolean> {
    const { storeType, settings } = appContext();
    if (storeType !== 'app_store' || !settings.webMapAddress) return false;
    return opens(`${settings.webMapAddress}?q=${positionText(place)}`);
  },

  /** Fails when nothing on the phone leads anywhere. */
  async navigateTo(place: Location, mode: MapMode): Promise<void> {
    const navigation = mapsNavigationIntentLink(place, mode);
    const map = `geo:${positionText(place)}`;
    const links = {
      app_store: [`comgooglemaps://?daddr=${positionText(place)}&directionsmode=${mode}`],
      google_play: [navigation, map],
      app_gallery: [map, navigation],
    }[appContext().storeType];
    for (const link of links ?? []) if (await opens(link)) return;
    throw new Error('Cannot launch maps.');
  },
};

async function opens(link: string): Promise<boolean> {
  try {
    await openLink(link);
    return true;
  } catch {
    return false;
  }
}
