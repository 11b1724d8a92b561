import {
  BehaviorSubject,
  combineLatest,
  distinctUntilChanged,
  firstValueFrom,
  map,
  merge,
  type Observable,
  switchMap,
} from 'rxjs';
import { FormMember } from './formMember.ts';
import type { FormGroupSettings, FormMemberModel } from './formModel.ts';

export type FormMembers<C> = { readonly [K in keyof C]: FormMember };
/** What the members hold, by their names. */
export type FormValues<C> = {
  readonly [K in keyof C]: C[K] extends { readonly value: infer V } ? V : never;
};
/** Values for some of the members. */
export type FormPatch<C> = {
  readonly [K in keyof C]?: C[K] extends { setValue(value: infer V): unknown } ? V : never;
};

/** The fields of a form, or of a part of one, by their names. It owns them. */
export class FormControlGroup<C extends FormMembers<C> = Record<never, never>> extends FormMember {
  private readonly members: BehaviorSubject<ReadonlyMap<string, FormMember>>;
  private ended = false;

  /** A group without settings is ready once its owner says so with `setReady`. */
  constructor(
    readonly controls: C,
    settings?: FormGroupSettings,
  ) {
    const model: FormMemberModel = {
      label: null,
      required: false,
      disabled: false,
      enabled: true,
    };
    super({ ...model, ...settings });
    this.members = new BehaviorSubject<ReadonlyMap<string, FormMember>>(new Map(Object.entries(controls)));
    if (settings) this.setReady(true);
  }

  /** For members that come and go; the fixed ones are typed in `controls`. */
  control(name: string): FormMember | undefined {
    return this.members.value.get(name);
  }

  add(name: string, member: FormMember): void {
    member.setLocked(this.isLocked);
    this.members.next(new Map([...this.members.value, [name, member]]));
    this.change({});
  }

  remove(name: string): void {
    const rest = new Map(this.members.value);
    rest.get(name)?.dispose();
    rest.delete(name);
    this.members.next(rest);
    this.change({});
  }

  get names(): string[] {
    return [...this.members.value.keys()];
  }

  get value(): FormValues<C> {
    const values = [...this.members.value].map(([name, member]) => [name, member.value]);
    return Object.fromEntries(values) as FormValues<C>;
  }

  override get isTouched(): boolean {
    return [...this.members.value.values()].some((member) => member.isTouched);
  }

  get valueChanges(): Observable<FormValues<C>> {
    return this.members.pipe(
      switchMap((members) => merge(...[...members.values()].map((member) => member.valueChanges))),
      map(() => this.value),
    );
  }

  /** Whether the form could be built: it says nothing about its values. */
  get readiness(): Observable<boolean> {
    return this.members.pipe(
      switchMap((members) => combineLatest([...members.values(), this].map((member) => member.ready))),
      map((flags) => !flags.includes(false)),
      distinctUntilChanged(),
    );
  }

  isReady(): Promise<boolean> {
    return firstValueFrom(this.readiness, { defaultValue: false });
  }

  setReady(built: boolean): void {
    this.finishBuilding(built);
  }

  /** Checks every field, so that each shows what is wrong with it. */
  async validate(): Promise<boolean> {
    let valid = true;
    for (const member of this.members.value.values()) valid = (await member.validate()) && valid;
    return valid;
  }

  /** Sets the named members and leaves the others as they are. */
  setValue(values: FormPatch<C>): this {
    for (const [name, value] of Object.entries(values)) this.control(name)?.setValue(value);
    return this;
  }

  reset(): void {
    for (const member of this.members.value.values()) member.reset();
  }

  recheck(): void {
    for (const member of this.members.value.values()) member.recheck();
  }

  override setLocked(locked: boolean): this {
    for (const member of this.members.value.values()) member.setLocked(locked);
    // What covers the whole form is drawn anew; its fields are not.
    return super.setLocked(locked).change({});
  }

  /**
   * Finishes what the form still works out and its values depend on, such as a rate. Where that fails, the form
   * says so, answers false, and nothing is sent.
   */
  settle(): Promise<boolean> {
    return Promise.resolve(true);
  }

  /** Runs what sends the form. Until it ends the fields take no input, and a second start does nothing. */
  async post(run: () => unknown): Promise<void> {
    if (this.isLocked) return;
    this.setLocked(true);
    try {
      if ((await this.settle()) && !this.ended) await run();
    } finally {
      this.setLocked(false);
    }
  }

  override dispose(): void {
    super.dispose();
    for (const member of this.members.value.values()) member.dispose();
    this.members.complete();
    this.ended = true;
  }
}
