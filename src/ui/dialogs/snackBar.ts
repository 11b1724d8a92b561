import { BehaviorSubject } from 'rxjs';
import type { Page } from '../../core/navigation/navigator.ts';
import { visiblePage } from './showDialog.ts';

const shownFor = 4000;

interface Notice {
  readonly text: string;
  /** Where the customer did what the notice confirms. */
  readonly page: Page | undefined;
}

const current = new BehaviorSubject<Notice | null>(null);
let timer: ReturnType<typeof setTimeout>;

export const snackBar = current.asObservable();

/** Takes the notice away, such as when its page shows something else from now on. */
export function hideSnackBar(): void {
  clearTimeout(timer);
  current.next(null);
}

/** Confirms at the lower edge what the customer has just done. A newer notice takes the place of an older one. */
export function showSnackBar(text: string): void {
  clearTimeout(timer);
  current.next({ text, page: visiblePage() });
  timer = setTimeout(() => current.next(null), shownFor);
}
