import { Subject } from 'rxjs';
import { RestRequest } from '../../api/restRequest.ts';
import { BlocState, HoldingBloc } from '../bloc/blocBase.ts';
import { appLogger } from '../log.ts';
import { RestResponse } from '../rest/restResponse.ts';
import { send } from '../rest/send.ts';

export abstract class MaintenanceState extends BlocState {}
export class MaintenanceCheckingState extends MaintenanceState {}
export class MaintenanceOverState extends MaintenanceState {}
export class MaintenanceFailedState extends MaintenanceState {}

/** Tells that the bank answers again, to whatever has failed meanwhile. */
export const maintenanceEnds = new Subject<void>();

/** Asks the bank whether it answers again. */
export class MaintenanceBloc extends HoldingBloc<MaintenanceState> {
  checkMaintenance(): Promise<void> {
    return this.once('checkMaintenance', async () => {
      this.addState(new MaintenanceCheckingState());
      try {
        await send(checkServer());
      } catch (error) {
        // A refusal is an answer, too: the bank works.
        const status = error instanceof RestResponse ? error.reply?.status : undefined;
        if (status === undefined || status >= 500) {
          appLogger().severe('Error while checkMaintenance()', error);
          this.addState(new MaintenanceFailedState());
          return;
        }
      }
      this.addState(new MaintenanceOverState());
    });
  }
}

const checkServer = () =>
  RestRequest.create('test').setPathSuffix('check-server').setCacheEnabled(false).setErrorHookEnabled(false);
