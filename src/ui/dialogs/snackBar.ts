import { BehaviorSubject } from 'rxjs';

const shownFor = 4000;

const current = new BehaviorSubject<{ text: string } | null>(null);
let timer: ReturnType<typeof setTimeout>;

export const snackBar = current.asObservable();

/** Confirms at the lower edge what the customer has just done. A newer notice takes the place of an older one. */
export function showSnackBar(text: string): void {
  clearTimeout(timer);
  current.next({ text });
  timer = setTimeout(() => current.next(null), shownFor);
}
