/** Why the application did not start. The customer reads the code, so that the bank's help desk can tell. */
export class AppError extends Error {
  override readonly name: string = this.constructor.name;

  constructor(
    readonly code: number,
    message: string,
    /** What the phone keeps is unusable: only a start that removes it first can help. */
    readonly needsReset = false,
  ) {
    super(message);
  }

  /** No network: the customer gets a screen of its own. */
  get isNoConnection(): boolean {
    return this instanceof NoInternetError;
  }
}

/** No customer meets it: the build itself is unfinished. */
export class ConfigNotSetError extends AppError {
  static readonly code = 1000;

  constructor(reason?: string) {
    super(ConfigNotSetError.code, reason ? `Config not set. ${reason}` : 'Config not set.');
  }
}

export class NoInternetError extends AppError {
  constructor(code = 2000, host = '') {
    super(code, `No internet connection. ${host}`.trimEnd());
  }
}

/** The configuration service has no address. */
export class NoInternetLookupError extends NoInternetError {
  constructor(host: string) {
    super(2001, host);
  }
}

/** Not even the public host, which is always there, has an address. */
export class NoInternetHostError extends NoInternetError {
  constructor(host: string) {
    super(2002, host);
  }
}

export class ResetAppError extends AppError {
  constructor() {
    super(3000, 'Unable to reset app.');
  }
}

export class SecurityContextError extends AppError {
  constructor(cause: string) {
    super(4000, `Unable to set security context, ${cause}.`);
  }
}

export class SecureKeyError extends AppError {
  /** `step` is where setting up the secure key broke off, 0 when unknown. */
  constructor(step: number) {
    super(6000 + step, 'Unable to set secure key.', step === 1);
  }
}
