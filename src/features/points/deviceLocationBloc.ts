import { BlocState, HoldingBloc } from '../../core/bloc/blocBase.ts';
import type { Location } from '../../platform/geolocator.ts';
import { createLocationProvider, type LocationProvider } from './locationProvider.ts';

export abstract class LocationState extends BlocState {}
export class LocationCheckingState extends LocationState {}
/** The customer does not want to tell where he is. */
export class LocationUnavailableState extends LocationState {}
export class LocationSearchingState extends LocationState {}

export class LocationFoundState extends LocationState {
  constructor(readonly location: Location) {
    super();
  }
}

export class LocationErrorState extends LocationState {}

/** Where the phone is. */
export class DeviceLocationBloc extends HoldingBloc<LocationState> {
  static readonly registeredName = 'blocs_location.LocationBloc';
  override readonly keepAtRoot = true;
  private provider?: LocationProvider;

  async locate(): Promise<void> {
    this.addState(new LocationCheckingState());
    try {
      this.provider ??= await createLocationProvider();
      const { provider } = this;
      if (!(await provider.performPermissionsRoutine())) {
        this.addState(new LocationUnavailableState());
        return;
      }
      this.addState(new LocationSearchingState());
      const location = (await provider.getCurrentPosition()) ?? (await provider.getLastKnownPosition());
      if (!location) throw new Error('The phone does not know where it is.');
      this.addState(new LocationFoundState(location));
    } catch (error) {
      this.logFailure('locate', error);
      this.addState(new LocationErrorState());
    }
  }
}
