import { type Observable, ReplaySubject } from 'rxjs';
import type { FormMemberModel } from './formModel.ts';

/** What a form is made of: its fields, and groups of them. */
export abstract class FormMember<M extends FormMemberModel = FormMemberModel> {
  private readonly changes = new ReplaySubject<void>(1);
  private readonly built = new ReplaySubject<boolean>(1);
  private published: M | null = null;
  private locked = false;

  protected constructor(private current: M) {}

  abstract get value(): unknown;
  /** Whether the customer has changed anything here. */
  abstract get isTouched(): boolean;
  /** The value that was set last, and each one from now on. */
  abstract get valueChanges(): Observable<unknown>;
  abstract setValue(value: unknown): this;
  abstract validate(): Promise<boolean>;
  abstract reset(): void;
  /** After a change that the customer did not make in the field. One that is still empty is no mistake yet. */
  abstract recheck(): void;

  get model(): M {
    return this.current;
  }

  /** Tells once whether the member could be built. */
  get ready(): Observable<boolean> {
    return this.built;
  }

  protected get modelChanges(): Observable<void> {
    return this.changes;
  }

  setLabel(label: string | null): this {
    return this.change({ label } as Partial<M>);
  }

  setDisabled(disabled: boolean): this {
    return this.change({ disabled } as Partial<M>);
  }

  setEnabled(enabled: boolean): this {
    return this.change({ enabled } as Partial<M>);
  }

  /** While its form is sent, a member takes no input. Asked when the customer enters something, so no view waits for it. */
  get isLocked(): boolean {
    return this.locked;
  }

  setLocked(locked: boolean): this {
    this.locked = locked;
    return this;
  }

  dispose(): void {
    this.built.complete();
    this.changes.complete();
  }

  /** Views hear of a change at once, so that a box shows a key before the next one arrives. */
  readonly subscribe = (listener: () => void): (() => void) => {
    const subscription = this.changes.subscribe(listener);
    return () => subscription.unsubscribe();
  };

  readonly snapshot = (): M | null => this.published;

  protected change(part: Partial<M>): this {
    this.current = { ...this.current, ...part };
    if (this.published) this.publish();
    return this;
  }

  protected finishBuilding(succeeded: boolean): void {
    if (succeeded) this.publish();
    this.built.next(succeeded);
    this.built.complete();
  }

  private publish(): void {
    this.published = this.current;
    this.changes.next();
  }
}
