import { BlocState, HoldingBloc } from '../../core/bloc/blocBase.ts';

export type AppNotificationType = 'success' | 'info' | 'warning' | 'error';

export abstract class AppNotificationServiceState extends BlocState {}

let lastId = 0;

/** The banner that the customer reads now. */
export class AppNotificationRequest extends AppNotificationServiceState {
  readonly id = ++lastId;

  constructor(
    readonly type: AppNotificationType,
    readonly title: string,
    readonly text: string | null = null,
    /** Milliseconds until it goes by itself. */
    readonly duration = 10_000,
  ) {
    super();
  }
}

/** No banner, or one that slides out before its time. */
export class AppNotificationClearState extends AppNotificationServiceState {
  constructor(readonly leaving: AppNotificationRequest | null = null) {
    super();
  }
}

/** Shows banners one by one, in the order in which they were asked for. */
export class AppNotificationService extends HoldingBloc<AppNotificationRequest | AppNotificationClearState> {
  static readonly registeredName = 'widget_notification.AppNotificationBloc';
  override readonly keepAtRoot = true;
  /** The first one is on the screen. */
  private readonly queue: AppNotificationRequest[] = [];

  show(request: AppNotificationRequest): void {
    this.queue.push(request);
    if (this.queue.length === 1) this.addState(request);
  }

  /** What the customer reads now has served, and so has what waits behind it. */
  reset(): void {
    this.queue.splice(1);
    if (this.queue[0]) this.addState(new AppNotificationClearState(this.queue[0]));
  }

  /** The view tells that the banner has slid out. */
  finish(request: AppNotificationRequest): void {
    if (this.queue[0] !== request) return;
    this.queue.shift();
    this.addState(this.queue[0] ?? new AppNotificationClearState());
  }
}
