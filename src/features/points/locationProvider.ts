import { appContext } from '../../core/appContext.ts';
import { appLogger } from '../../core/log.ts';
import { geolocator, type Location } from '../../platform/geolocator.ts';
import { mobileServices } from '../../platform/mobileServices.ts';

/** Finds the phone as its maker wants it to be asked. */
export abstract class LocationProvider {
  /** Whether the application may know the position; asks the customer where that is needed. */
  async performPermissionsRoutine(): Promise<boolean> {
    try {
      return await this.askForPermission();
    } catch (error) {
      appLogger().severe('Error while performPermissionsRoutine:', error);
      return false;
    }
  }

  getLastKnownPosition = () => orNothing('getLastKnownPosition', geolocator.getLastKnownLocation);
  getCurrentPosition = () => orNothing('getCurrentPosition', geolocator.getCurrentLocation);

  protected abstract askForPermission(): Promise<boolean>;
}

/** An iPhone asks its owner once, and never to switch positioning on. */
export class AppStoreLocationProvider extends LocationProvider {
  protected async askForPermission(): Promise<boolean> {
    if (!(await geolocator.isLocationServiceEnabled())) return false;
    const status = await geolocator.getPermissionStatus();
    return status === 'unknown' ? geolocator.requestPermission() : status === 'granted';
  }
}

export class GoogleServicesLocationProvider extends LocationProvider {
  protected async askForPermission(): Promise<boolean> {
    const isGranted = (await geolocator.getPermissionStatus()) === 'granted';
    if (!isGranted && !(await geolocator.requestPermission())) return false;
    return (await geolocator.isLocationServiceEnabled()) || geolocator.requestService();
  }
}

/** Asks in the same way. */
export class HuaweiServicesLocationProvider extends GoogleServicesLocationProvider {}

export async function createLocationProvider(): Promise<LocationProvider> {
  const { storeType } = appContext();
  if (storeType === 'app_store') return new AppStoreLocationProvider();
  if (storeType === 'google_play' && (await mobileServices.isGms()))
    return new GoogleServicesLocationProvider();
  if (storeType === 'app_gallery' && (await mobileServices.isHms()))
    return new HuaweiServicesLocationProvider();
  throw new Error('No geolocator available as no known mobile services available.');
}

async function orNothing(what: string, ask: () => Promise<Location | null>): Promise<Location | null> {
  try {
    return await ask();
  } catch (error) {
    appLogger().severe(`Error while ${what}`, error);
    return null;
  }
}
