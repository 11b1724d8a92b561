import { BlocState, HoldingBloc } from '../../core/bloc/blocBase.ts';
import { outerNavigator } from '../../core/navigation/navigation.ts';
import type { Page } from '../../core/navigation/navigator.ts';

export type AppNotificationType = 'success' | 'info' | 'warning' | 'error';

export abstract class AppNotificationServiceState extends BlocState {}

let lastId = 0;

interface AppNotificationOptions {
  /** Milliseconds until it goes by itself. */
  duration?: number;
  /** The layer that the banner tells of; see `layerOf`. */
  layer?: Page;
}

/** The banner that the customer reads now. */
export class AppNotificationRequest extends AppNotificationServiceState {
  readonly id = ++lastId;
  readonly duration: number;
  readonly layer: Page | undefined;

  constructor(
    readonly type: AppNotificationType,
    readonly title: string,
    readonly text: string | null = null,
    { duration = 10_000, layer }: AppNotificationOptions = {},
  ) {
    super();
    this.duration = duration;
    this.layer = layer;
  }
}

/** No banner, or one that slides out before its time. */
export class AppNotificationClearState extends AppNotificationServiceState {
  constructor(readonly leaving: AppNotificationRequest | null = null) {
    super();
  }
}

/**
 * Shows banners one by one, in the order in which they were asked for. One about a page that another one covers waits:
 * over that it would read as if it told of it.
 */
export class AppNotificationService extends HoldingBloc<AppNotificationRequest | AppNotificationClearState> {
  static readonly registeredName = 'widget_notification.AppNotificationBloc';
  override readonly keepAtRoot = true;
  private queue: AppNotificationRequest[] = [];
  /** On the screen, or sliding out. */
  private shown: AppNotificationRequest | null = null;

  constructor() {
    super();
    this.owns(outerNavigator.pageStream.subscribe(() => this.showNext()));
  }

  show(request: AppNotificationRequest): void {
    this.queue.push(request);
    this.showNext();
  }

  /** Takes away all banners that tell of this layer. */
  reset(layer: Page | undefined): void {
    this.queue = this.queue.filter((request) => request.layer !== layer);
    this.showNext();
  }

  /** The view tells that the banner has slid out. */
  finish(request: AppNotificationRequest): void {
    if (this.shown !== request) return;
    // A banner whose time is over is done; one that another page has covered comes again.
    if (this.currentState === request) this.queue = this.queue.filter((waiting) => waiting !== request);
    this.shown = null;
    this.showNext();
    if (!this.shown) this.addState(new AppNotificationClearState());
  }

  private showNext(): void {
    const { pages, top } = outerNavigator;
    this.queue = this.queue.filter(({ layer }) => !layer || pages.includes(layer));
    const next = this.queue.find(({ layer = pages[0] }) => layer === top) ?? null;
    if (next === this.currentState) return;
    if (this.shown && this.shown !== next) {
      if (this.currentState === this.shown) this.addState(new AppNotificationClearState(this.shown));
    } else if (next) {
      this.shown = next;
      this.addState(next);
    }
  }
}
