import { lookUp } from '../../platform/dns.ts';
import { HostError } from '../../platform/host.ts';
import { appContext } from '../appContext.ts';
import { BlocState, HoldingBloc } from '../bloc/blocBase.ts';
import { appLogger } from '../log.ts';
import { withTimeout } from '../timing.ts';
import { NoInternetError, NoInternetHostError, NoInternetLookupError } from './appErrors.ts';

export abstract class ConnectionState extends BlocState {}
export class ConnectionCheckingState extends ConnectionState {}
export class ConnectedState extends ConnectionState {}
export class NoConnectionState extends ConnectionState {}

/** Tells whether the phone reaches the network. */
export class ConnectionChecker extends HoldingBloc<ConnectionState> {
  static readonly registeredName = 'blocs_internet.InternetBloc';
  override readonly keepAtRoot = true;

  checkConnection(): Promise<void> {
    return this.once('checkConnection', async () => {
      this.addState(new ConnectionCheckingState());
      try {
        await this.check();
        this.addState(new ConnectedState());
      } catch (error) {
        appLogger().severe('Error while checkConnection()', error);
        this.addState(new NoConnectionState());
      }
    });
  }

  /** Fails with a `NoInternetError` whose code tells a dead network from a configuration service that is gone. */
  async check(): Promise<void> {
    const { activated, settings } = appContext();
    const { configurationHost, publicHost } = settings;
    let missing: NoInternetError | null;
    try {
      missing = await withTimeout(async () => {
        if (await hasAddress(configurationHost)) return null;
        if (!(await hasAddress(publicHost))) return new NoInternetHostError(publicHost);
        // Once his phone is activated, the customer can do without the configuration service.
        return activated ? null : new NoInternetLookupError(configurationHost);
      }, 10_000);
    } catch (error) {
      appLogger().severe('Unable to check connection.', error);
      throw new NoInternetError();
    }
    if (missing) throw missing;
  }
}

async function hasAddress(host: string): Promise<boolean> {
  try {
    const addresses = await lookUp(host);
    return Boolean(addresses[0]);
  } catch (error) {
    if (!(error instanceof HostError) || error.code !== 'not-found') throw error;
    appLogger().warning(`Unable to check connection. ${host}`, error);
    return false;
  }
}
