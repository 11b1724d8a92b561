import { launcher } from '../../platform/quickActions.ts';
import { BlocState, HoldingBloc } from '../bloc/blocBase.ts';
import { appLogger } from '../log.ts';
import { patientPauses, withRetries } from '../timing.ts';

/** One shortcut on the application's icon. */
export interface QuickActionItem {
  type: string;
  title: string;
  icon: string;
  isAvailable(): Promise<boolean>;
  run(): void;
}

export class QuickActionChosenState extends BlocState {
  constructor(
    readonly type: string,
    readonly run: () => void,
  ) {
    super();
  }
}

export class QuickActionsBloc extends HoldingBloc<QuickActionChosenState> {
  static readonly registeredName = 'core_blocs.QuickActionsBloc';
  override readonly keepAtRoot = true;
  private actions: readonly QuickActionItem[] = [];

  /** Also hears of the shortcut that started the application. */
  async setActions(actions: readonly QuickActionItem[]): Promise<void> {
    this.actions = actions;
    const onFailure = (_: number, error: unknown) =>
      appLogger().warning('Unable to listen to quick actions.', error);
    const listen = () => launcher.configure((type) => this.choose(type));
    await withRetries(listen, { pauses: patientPauses, onFailure }).catch(() => {
      // Logged above.
    });
  }

  /** Offers what the customer may use now. When that cannot be told, the launcher keeps what it has. */
  async refreshActions(): Promise<void> {
    const available: QuickActionItem[] = [];
    for (const action of this.actions) if (await action.isAvailable()) available.push(action);
    await launcher.setItems(available.map(({ type, title, icon }) => ({ type, title, icon })));
  }

  private choose(type: string): void {
    const action = this.actions.find((action) => action.type === type);
    if (action) this.addState(new QuickActionChosenState(type, () => action.run()));
  }
}
