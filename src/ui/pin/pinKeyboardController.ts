import { Subject } from 'rxjs';

/** What a screen tells the code that the customer is typing. */
export class PinKeyboardController {
  private readonly subject = new Subject<{ readonly code: string | null }>();
  readonly commands = this.subject.asObservable();

  /** Fills in a code that came from elsewhere, such as a picture. */
  setCode(code: string): void {
    this.subject.next({ code });
  }

  /** The code was refused: it shakes and is typed anew. */
  clearCode(): void {
    this.subject.next({ code: null });
  }
}
