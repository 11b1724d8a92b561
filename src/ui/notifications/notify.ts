import { blocProvider } from '../../core/bloc/blocProvider.ts';
import { layerOf } from '../../core/navigation/navigation.ts';
import type { PageHandle } from '../../core/navigation/page.ts';
import {
  AppNotificationRequest,
  AppNotificationService,
  type AppNotificationType,
} from './appNotificationService.ts';

interface NotificationOptions {
  /** Milliseconds; ten seconds unless told. */
  duration?: number;
  /** Needed only on pages that lie over all screens. */
  page?: PageHandle | null;
}

const notify =
  (type: AppNotificationType) =>
  (title: string, text?: string | null, { duration, page }: NotificationOptions = {}): void =>
    blocProvider
      .get(AppNotificationService)
      .show(new AppNotificationRequest(type, title, text, { duration, layer: layerOf(page) }));

/** A banner at the top of the screen. What is said of a screen waits while a message lies over all of them. */
export const notifySuccess = notify('success');
export const notifyInfo = notify('info');
export const notifyWarning = notify('warning');
export const notifyError = notify('error');

/** Takes all banners away, the waiting ones, too: the customer tries again, and what they say no longer holds. */
export function dismissNotification(page?: PageHandle | null): void {
  blocProvider.get(AppNotificationService).reset(layerOf(page));
}
