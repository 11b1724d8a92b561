import { updatePushToken } from '../../api/device.ts';
import type { PushEvent, PushMessage } from '../../platform/push.ts';
import { decodeJson } from '../../registry/json.ts';
import { BlocState, RelayingBloc } from '../bloc/blocBase.ts';
import { appLogger } from '../log.ts';
import { send } from '../rest/send.ts';
import { withTimeout } from '../timing.ts';
import { createPushService, type PushService } from './pushService.ts';

export abstract class PushState extends BlocState {}

export class PushMessageState extends PushState {
  constructor(
    readonly event: PushEvent,
    readonly category: string | null,
    readonly data: ReadonlyMap<string, unknown>,
  ) {
    super();
  }
}

export class PushTokenUpdatingState extends PushState {}
export class PushTokenUpdatedState extends PushState {}

export class PushTokenUpdateFailedState extends PushState {
  constructor(readonly message: string) {
    super();
  }
}

/** The phone's push token, and each message that reaches the phone. Its steps log their failures and go on. */
export class PushBloc extends RelayingBloc<PushState> {
  static readonly registeredName = 'blocs_push.PushBloc';
  override readonly keepAtRoot = true;
  provider: string | null = null;
  token: string | null = null;
  private service: PushService | null = null;

  async start(): Promise<void> {
    await this.step('_createService()', async () => {
      this.service = await createPushService();
    });
    await this.step('_preparePermissions()', () => this.connected.requestPermissions());
    await this.step('_completeProvider()', async () => {
      const provider = await this.connected.providerName();
      appLogger().info(`Push provider: ${provider}`);
      if (!provider) throw new Error('Unable to get push provider.');
      this.provider = provider;
    });
    await this.step('_prepareToken()', async () => {
      const token = await withTimeout(() => this.connected.getToken(), 10_000);
      if (!token) throw new Error('Unable to get push token.');
      this.token = token;
    });
  }

  /** From now on messages arrive, those that waited for the application first. */
  configure(): Promise<void> {
    return this.step('_configureService()', () =>
      this.connected.configure({
        onLaunch: (message) => this.receive('onLaunch', message),
        onResume: (message) => this.receive('onResume', message),
        onMessage: (message) => this.receive('onMessage', message),
      }),
    );
  }

  subscribe(topic: string): Promise<void> {
    return this.step('subscribe()', () => this.connected.subscribe(topic));
  }

  unsubscribe(topic: string): Promise<void> {
    return this.step('unsubscribe()', () => this.connected.unsubscribe(topic));
  }

  /** Tells the bank where its messages reach this phone. */
  async updatePush(): Promise<void> {
    appLogger().info('Updating push token in API');
    this.addState(new PushTokenUpdatingState());
    try {
      await send(updatePushToken(this.token));
      this.addState(new PushTokenUpdatedState());
    } catch (error) {
      appLogger().severe('Error while updatePush', error);
      this.addState(new PushTokenUpdateFailedState(this.errorMessage(error)));
    }
  }

  private get connected(): PushService {
    if (!this.service) throw new Error('Unable to get push service.');
    return this.service;
  }

  private receive(event: PushEvent, message: PushMessage): void {
    appLogger().info(`PushBloc ${event}`);
    try {
      const data = parsePushData(message);
      const category = data.get('category') ?? null;
      if (category !== null && typeof category !== 'string') throw new TypeError('The category is no text.');
      this.addState(new PushMessageState(event, category, data));
    } catch (error) {
      appLogger().severe(`Error while ${event}()`, error);
    }
  }

  private async step(name: string, run: () => Promise<void>): Promise<void> {
    try {
      await run();
    } catch (error) {
      appLogger().severe(`Error while ${name}`, error);
    }
  }
}

/** Phones wrap what the bank sent in different ways. */
export function parsePushData(message: PushMessage): Map<string, unknown> {
  const wrapped = message.data ?? message.extras ?? message;
  const data = typeof wrapped === 'string' ? decodeJson(wrapped) : wrapped;
  if (data instanceof Map) return data;
  if (typeof data === 'object' && data !== null && !Array.isArray(data)) return new Map(Object.entries(data));
  throw new TypeError(`Cannot parse data of type ${Array.isArray(data) ? 'list' : typeof data} to Map`);
}
