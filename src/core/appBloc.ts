import { defer, filter, firstValueFrom } from 'rxjs';
import { setActiveModulo } from '../api/login.ts';
import { appContext } from './appContext.ts';
import { BlocState, HoldingBloc } from './bloc/blocBase.ts';
import { blocProvider } from './bloc/blocProvider.ts';
import { appLogger } from './log.ts';
import { popToHome } from './navigation/navigation.ts';
import { RestResponseCache } from './rest/cache.ts';
import { send } from './rest/send.ts';
import { AclService } from './rights/aclService.ts';
import { FeatureFlagsBloc } from './session/featureFlagsBloc.ts';
import { RewsService } from './session/rewsService.ts';
import { SettingsService } from './session/settingsService.ts';
import { AppError } from './start/appErrors.ts';
import { resetApp, startUp } from './start/startUp.ts';
import { delay } from './timing.ts';

export abstract class AppState extends BlocState {}

export class SplashLoadingState extends AppState {
  constructor(readonly text: string) {
    super();
  }
}

export class AppStartedState extends AppState {}

export class AppStartFailedState extends AppState {
  constructor(
    /** What the customer can name to his bank; `null` for a failure that nobody foresaw. */
    readonly code: number | null,
    readonly text: string,
    /** Whether the next start may remove all that the phone keeps, since nothing else can help. */
    readonly reset: boolean,
    readonly isNoConnection: boolean,
  ) {
    super();
  }
}

export class ProfileChangeLoadingState extends AppState {}
export class ProfileChangedState extends AppState {}

export class ProfileChangeErrorState extends AppState {
  readonly message = 'Nie udało się zmienić aktywnego profilu.';
}

const retryPause = 1000;

/** Starts the application and changes the customer's active profile. */
export class AppBloc extends HoldingBloc<AppState> {
  static readonly registeredName = 'blocs_app.AppBloc';
  override readonly keepAtRoot = true;
  readonly context = appContext();
  /** What features load for the active profile once a session has begun, or goes on with another one. */
  private readonly profileLoads = new Set<() => unknown>();

  start({ reset = false, retries = 3 } = {}): Promise<void> {
    return this.once('start', async () => {
      let mustReset = false;
      for (let retriesLeft = retries; ; retriesLeft--) {
        try {
          if (mustReset) await resetApp(this.context);
          mustReset = false;
          await startUp(this.context, (text) => this.addState(new SplashLoadingState(text)));
          this.addState(new AppStartedState());
          return;
        } catch (error) {
          appLogger().severe('Unable to start.', error);
          // With `reset` an earlier start could not open what the phone keeps. It is removed only if this start cannot
          // open it either.
          mustReset ||= reset && error instanceof AppError && error.needsReset;
          if (retriesLeft <= 0) {
            this.addState(failedState(error, mustReset));
            return;
          }
        }
        await delay(retryPause);
      }
    });
  }

  /** Features register here what `loadProfile` is to load. */
  addProfileLoad(load: () => unknown): void {
    this.profileLoads.add(load);
  }

  /** Nobody waits for these loads; each tells of its own failures. */
  loadProfile(): void {
    blocProvider.get(RewsService).start();
    // What he sees first is asked first: the bank may answer one after the other.
    const loads = [
      () => blocProvider.get(AclService).ask(),
      ...this.profileLoads,
      () => blocProvider.get(SettingsService).ask(),
      () => blocProvider.get(FeatureFlagsBloc).ask(),
    ];
    for (const load of loads) {
      Promise.resolve()
        .then(load)
        .catch((error) => appLogger().warning('Unable to load for the profile.', error));
    }
  }

  /** Until it has ended, `ScreensPage` keeps the customer from all screens, and his shortcuts wait. */
  get isChangingProfile(): boolean {
    return this.currentState instanceof ProfileChangeLoadingState;
  }

  /** Waits for a change that is under way. Answers whether the customer is in the profile that he has chosen. */
  async profileChangeEnds(): Promise<boolean> {
    const ended = this.stateStream.pipe(filter((state) => !(state instanceof ProfileChangeLoadingState)));
    return (await firstValueFrom(ended)) instanceof ProfileChangedState;
  }

  /** While logged in: the bank goes on with another profile, and nothing of the old one stays. */
  changeProfile(modulo: string): Promise<void> {
    return this.change(async () => {
      const { authToken } = this.context;
      if (!authToken) throw new Error('Nobody is logged in.');
      const sessionEnd = firstValueFrom(RestResponseCache.sessionEnd);
      const answer = await Promise.race([send(setActiveModulo(modulo, authToken)), sessionEnd]);
      if (this.context.authToken !== authToken) throw new Error('The session has ended.');
      const token = answer?.data?.authToken;
      if (!token) throw new Error('The bank gave no token for the profile.');
      // The bank has changed the profile, so nothing that fails from here on may leave half of the old one.
      this.context.authToken = token;
      const kept = this.context.setCurrentProfile(modulo);
      forgetProfile();
      // What has opened meanwhile, such as news, is the old one's.
      popToHome();
      this.loadProfile();
      void this.context.refreshLoginStatus();
      await kept;
    });
  }

  /** Before a login: only this phone remembers the profile. */
  changeProfileSimple(modulo: string): Promise<void> {
    return this.change(async () => {
      await this.context.setCurrentProfile(modulo);
      forgetProfile();
    });
  }

  private change(run: () => Promise<void>): Promise<void> {
    return this.once('changeProfile', async () => {
      this.addState(new ProfileChangeLoadingState());
      try {
        await run();
        this.addState(new ProfileChangedState());
      } catch (error) {
        appLogger().severe('Unable to change current profile', error);
        this.addState(new ProfileChangeErrorState());
      }
    });
  }
}

export function appBloc(): AppBloc {
  return blocProvider.get(AppBloc);
}

/** Tells of each change of the profile. The shared blocs are new ones by then. */
export const profileChanges = defer(() => appBloc().stateStream).pipe(
  filter((state) => state instanceof ProfileChangedState),
);

function forgetProfile(): void {
  RestResponseCache.clear();
  blocProvider.disposeNonRoot();
}

function failedState(error: unknown, mustReset: boolean): AppStartFailedState {
  const text = error instanceof Error ? error.message : String(error);
  if (!(error instanceof AppError)) return new AppStartFailedState(null, text, mustReset, false);
  return new AppStartFailedState(error.code, text, mustReset || error.needsReset, error.isNoConnection);
}
