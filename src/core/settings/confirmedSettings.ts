import type { SettingsValue } from '../../models/settings.ts';
import { type BlocClass, blocProvider } from '../bloc/blocProvider.ts';
import { appLogger } from '../log.ts';
import { workTime } from '../session/doubts.ts';
import { appStorage } from '../storage.ts';
import { waitAtMost } from '../timing.ts';
import { LostAnswerError } from './change.ts';
import {
  SettingsInDoubtState,
  SettingsLoadedState,
  SettingsLoadFailedState,
  SettingsSaveFailedState,
  SettingsSavingState,
  SettingsSectionBloc,
} from './settingsSection.ts';

interface Attempt<V> {
  /** Has the customer confirm the change and stores what holds then; false when he does not confirm it. */
  readonly run: (before: V) => Promise<boolean>;
  /** What holds as long as nobody knows whether the bank has carried the change out. */
  readonly doubtOf: (before: V) => V;
  /** What the customer reads where the bank gives no reason. */
  readonly failure: string;
  /** For the log, as in "Unable to …". */
  readonly task: string;
}

/** The change of each section that waits for the bank's answer, by `storageKey`: it outlives session and bloc. */
const underWay = new Map<string, Promise<void>>();

/** A section that the bank keeps, too, and that only the customer's proof changes. */
export abstract class ConfirmedSettingsBloc<V extends SettingsValue> extends SettingsSectionBloc<V> {
  protected change(attempt: Attempt<V>): Promise<void> {
    return this.once('change', async () => {
      // The customer may go on to another profile, which has another key, before the bank answers.
      const key = this.storageKey;
      const earlier = underWay.get(key);
      if (earlier) {
        this.addState(new SettingsSavingState());
        await waitAtMost(workTime, earlier);
        if (this.isClosed) return;
      }
      const change = this.carryOut(key, attempt);
      underWay.set(key, change);
      try {
        await change;
      } finally {
        // A later change may have stopped waiting for this one, and have taken its place.
        if (underWay.get(key) === change) underWay.delete(key);
      }
    });
  }

  private async carryOut(key: string, { run, doubtOf, failure, task }: Attempt<V>): Promise<void> {
    const keep = (value: V) => appStorage.write(key, value, { encrypted: this.encrypted });
    const before = await this.value;
    // `before` is only the default then. Stored, it would replace what the phone has, such as the token for BLIK codes.
    if (this.currentState instanceof SettingsLoadFailedState)
      return this.addState(new SettingsSaveFailedState(before, failure));
    const doubt = doubtOf(before);
    const restore = async () => {
      await keep(before);
      // After a logout another bloc shows the section, and has read the doubt.
      if (this.isClosed) void blocProvider.get(this.constructor as BlocClass<this>).readAnew();
    };
    this.addState(new SettingsSavingState());
    // For the next start: the system may end the application before the bank answers.
    await keep(doubt);
    try {
      if (await run(before)) return;
      await restore();
      this.addState(new SettingsLoadedState(before));
    } catch (error) {
      appLogger().warning(`Unable to ${task}.`, error);
      if (error instanceof LostAnswerError) {
        this.held = { key, value: Promise.resolve(doubt) };
        this.addState(new SettingsInDoubtState(doubt));
      } else {
        await restore();
        this.addState(new SettingsSaveFailedState(before, this.errorMessage(error, failure)));
      }
    }
  }
}
