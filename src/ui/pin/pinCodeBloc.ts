import { BlocState, HoldingBloc } from '../../core/bloc/blocBase.ts';

/** 0, 1 or 2: which of up to three codes is being typed. */
export type CodeStep = 0 | 1 | 2;
type Codes = readonly [first: string, second: string, third: string];

/** One view of the keypad's codes; most changes are a plain one, the others tell what the keypad is to do. */
export class PinCodeChangedState extends BlocState {
  constructor(
    readonly codes: Codes,
    /** The code that the state is about. */
    readonly step: CodeStep,
    /** Whether dots stand in the place of the digits. */
    readonly masked: boolean,
  ) {
    super();
  }

  get digits(): string {
    return this.codes[this.step];
  }
}

export class PinVisibilityToggledState extends PinCodeChangedState {}
export class PinResetState extends PinCodeChangedState {}
export class PinToSecondStepState extends PinCodeChangedState {}
export class PinToThirdStepState extends PinCodeChangedState {}
export class PinBackToFirstStepState extends PinCodeChangedState {}

/** `digits` is the code: the only one, or the one that the customer repeated. */
export class PinCompletedState extends PinCodeChangedState {}

export class PinChangeCompletedState extends PinCodeChangedState {
  get currentCode(): string {
    return this.codes[0];
  }

  get newCode(): string {
    return this.codes[2];
  }
}

/** The repetition differs; the code before it is typed anew. */
export class PinMismatchState extends PinCodeChangedState {}
/** The new code is the current one; it is typed anew. */
export class PinSameCodeState extends PinCodeChangedState {}

type StateClass = new (codes: Codes, step: CodeStep, masked: boolean) => PinCodeChangedState;

/** What the keys of the keypad send besides the digits. */
export const pinKeys = { delete: '-1', toggleMask: '-2', biometrics: '-10' } as const;

/**
 * Collects the digits of one code, of a code and its repetition, or of the current code, a new one and its
 * repetition.
 */
export class PinCodeBloc extends HoldingBloc<PinCodeChangedState> {
  static readonly registeredName = 'core_blocs.CodeBloc';
  private codes: Codes = ['', '', ''];
  private step: CodeStep = 0;
  private masked = false;
  private startsMasked = false;
  private codeLength = 6;
  private codeCount: 1 | 2 | 3 = 1;

  configure(codeLength: number, masked: boolean, codeCount: 1 | 2 | 3): void {
    this.codeLength = codeLength;
    this.masked = masked;
    this.startsMasked = masked;
    this.codeCount = codeCount;
  }

  /** Takes a digit or one of `pinKeys`. */
  addKey(key: string): void {
    if (key === pinKeys.toggleMask) {
      this.masked = !this.masked;
      this.publish(PinVisibilityToggledState);
    } else if (key === pinKeys.delete) this.removeDigit();
    else if (key.startsWith('-')) this.publish(PinCodeChangedState);
    else this.addDigit(key);
  }

  /** Fills in a code that came from elsewhere, such as a picture. */
  setCode(code: string | null): void {
    if (!code) return;
    this.setDigits(0, code);
    this.publish(PinCodeChangedState, 0);
  }

  /** Digits that the customer wanted to see are hidden again. */
  reset(): void {
    this.codes = ['', '', ''];
    this.step = 0;
    this.masked = this.startsMasked;
    this.publish(PinResetState);
  }

  private removeDigit(): void {
    const back = this.codes[this.step] === '' && this.step > 0;
    if (back) this.step = (this.step - 1) as CodeStep;
    // Whoever has the phone by then must not find the PIN that still holds.
    const isSecret = back && this.step === 0 && this.codeCount === 3;
    this.setDigits(this.step, isSecret ? '' : this.codes[this.step].slice(0, -1));
    if (!back) this.publish(PinCodeChangedState);
    else this.publish(this.step === 0 ? PinBackToFirstStepState : PinToSecondStepState);
  }

  private addDigit(digit: string): void {
    const { step } = this;
    const digits = this.codes[step];
    if (digits.length >= this.codeLength) return;
    this.setDigits(step, digits + digit);
    if (digits.length + 1 < this.codeLength) this.publish(PinCodeChangedState);
    else if (step < this.codeCount - 1) {
      this.publish(step === 0 ? PinToSecondStepState : PinToThirdStepState);
      this.step = (step + 1) as CodeStep;
    } else this.complete();
  }

  private complete(): void {
    const [first, second, third] = this.codes;
    if (this.codeCount === 1) this.publish(PinCompletedState);
    else if (this.codeCount === 2) {
      if (second === first) this.publish(PinCompletedState);
      else this.startSecondAnew(PinMismatchState);
    } else if (second === first) this.startSecondAnew(PinSameCodeState);
    else if (third !== second) this.startSecondAnew(PinMismatchState);
    else this.publish(PinChangeCompletedState);
  }

  private startSecondAnew(reason: StateClass): void {
    this.codes = [this.codes[0], '', ''];
    this.step = 1;
    this.publish(reason);
  }

  private setDigits(step: CodeStep, digits: string): void {
    const [first, second, third] = this.codes.map((code, i) => (i === step ? digits : code));
    this.codes = [first!, second!, third!];
  }

  private publish(State: StateClass, step = this.step): void {
    this.addState(new State(this.codes, step, this.masked));
  }
}
