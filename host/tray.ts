import type { PushMessage } from './pushLine.ts';

/** What the phone shows of a message until somebody taps it. */
export interface Notice {
  title: string;
  body: string;
  message: PushMessage;
}

export function noticeOf(message: PushMessage): Notice {
  const { title, body } = (message.notification ?? {}) as Partial<Notice>;
  return { title: title ?? 'Wiadomość', body: body ?? '', message };
}
