import { fetchAppVersions } from '../api/system';
import { openStorePage } from '../platform/store';
import { appContext } from './appContext';
import { BlocState, HoldingBloc } from './bloc/blocBase';
import { appLogger } from './log';
import { send } from './rest/send';

export abstract class AppUpdateState extends BlocState {}
export class AppUpdateChecking extends AppUpdateState {}
/** The bank does not accept this version any more. */
export class AppUpdateRequired extends AppUpdateState {}
export class AppUpdateFailedState extends AppUpdateState {}

export class AppUpdateService extends HoldingBloc<AppUpdateState> {
  static readonly registeredName = 'blocs_app_update.AppUpdateBloc';
  override readonly keepAtRoot = true;

  async checkAppUpdate(): Promise<void> {
    this.addState(new AppUpdateChecking());
    try {
      const { isNoContent, data } = await send(fetchAppVersions());
      if (isNoContent) return;
      const { storeType, appVersion } = appContext();
      if (!data) throw new Error('The answer cannot be read.');
      if (data.isUpdateRequired(storeType, appVersion ?? '')) this.addState(new AppUpdateRequired());
    } catch (error) {
      appLogger().severe('Error while checkAppUpdate()', error);
      this.addState(new AppUpdateFailedState());
    }
  }

  /** Opens this application's page in the store that it came from. */
  async openStore(): Promise<string> {
    const { storeId, storeType } = appContext();
    if (storeId === null) throw new Error(`openStore: No such store supported ${storeType}`);
    return openStorePage(storeId, storeType);
  }
}
