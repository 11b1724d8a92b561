import { blocProvider } from '../../core/bloc/blocProvider.ts';
import {
  AppNotificationRequest,
  AppNotificationService,
  type AppNotificationType,
} from './appNotificationService.ts';

const notify =
  (type: AppNotificationType) =>
  (title: string, text?: string | null, duration?: number): void =>
    blocProvider.get(AppNotificationService).show(new AppNotificationRequest(type, title, text, duration));

/** A banner at the top of the screen, for ten seconds unless `duration` (milliseconds) says otherwise. */
export const notifySuccess = notify('success');
export const notifyInfo = notify('info');
export const notifyWarning = notify('warning');
export const notifyError = notify('error');

/** Takes all banners away, the waiting ones, too: the customer tries again, and what they say no longer holds. */
export function dismissNotification(): void {
  blocProvider.get(AppNotificationService).reset();
}
