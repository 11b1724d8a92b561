import { NetworkSecuritySettings } from '../models/settings.ts';
import { BlocState, HoldingBloc } from './bloc/blocBase.ts';
import { appLogger } from './log.ts';
import { appStorage, StorageKey } from './storage.ts';

export abstract class DeveloperState extends BlocState {}
export class DeveloperSavingState extends DeveloperState {}
export class DeveloperSavedState extends DeveloperState {}
export class DeveloperErrorState extends DeveloperState {}

/**
 * Keeps a developer's network settings. Nothing imports this file: no screen shows them, and no request reads them, so
 * that pinning is never switched off.
 */
export class DeveloperBloc extends HoldingBloc<DeveloperState> {
  static readonly registeredName = 'core_blocs.DeveloperBloc';
  override readonly keepAtRoot = true;
  private current: NetworkSecuritySettings | null = null;

  async settings(): Promise<NetworkSecuritySettings> {
    this.current ??=
      (await appStorage.read(StorageKey.DEVELOPER, NetworkSecuritySettings)) ?? new NetworkSecuritySettings();
    return this.current;
  }

  async save(settings: NetworkSecuritySettings): Promise<void> {
    this.addState(new DeveloperSavingState());
    try {
      if (!(await appStorage.write(StorageKey.DEVELOPER, settings)))
        throw new Error('The phone did not save.');
      this.current = settings;
      this.addState(new DeveloperSavedState());
    } catch (error) {
      appLogger().severe('Unable to save developer.', error);
      this.addState(new DeveloperErrorState());
    }
  }
}
