/** What goes wrong, and when. Every kind but `cut-after`, `half` and `late` leaves the call unexecuted. */
export const faultKinds = [
  /** The connection ends before the TLS handshake; method and path are not known then. */
  'refuse',
  'cut-before',
  'cut-after',
  /** The call is executed, the first half of its answer's body arrives. */
  'half',
  /** Only late, by `delay`. */
  'late',
  /** The answer `json`, with `status` 200 unless told: a refusal in a success, or a record of the wrong kind. */
  'answer',
  /** An answer with `status`, and `message`, `code` or `errorCode`. */
  'error',
  /** A web page in the place of an answer, as proxies send them. */
  'html',
] as const;

export type FaultKind = (typeof faultKinds)[number];

export interface Fault {
  kind: FaultKind;
  method?: string;
  /** The path below "restapi/", such as "accounts"; "*" stands for any text. Without a path: all. */
  path?: string | RegExp;
  /** How many calls it hits: 1 unless told, `Infinity` until it is taken out of `faults`. */
  times?: number;
  /** Milliseconds that pass first, with any kind. */
  delay?: number;
  status?: number;
  message?: string;
  code?: number;
  /** A text goes out as it is, anything else as JSON. */
  json?: unknown;
  /** The header `X-Error-Code`. */
  errorCode?: string;
}

const matches = (pattern: string | RegExp | undefined, path: string): boolean => {
  if (pattern === undefined) return true;
  if (pattern instanceof RegExp) return pattern.test(path);
  const parts = pattern.split('*').map((part) => part.replace(/[.+?^${}()|[\]\\]/g, '\\$&'));
  return new RegExp(`^${parts.join('.*')}$`).test(path);
};

export class FaultTable {
  readonly faults: Fault[] = [];

  add(fault: Fault): Fault {
    this.faults.push(fault);
    return fault;
  }

  takeRefusal(): boolean {
    return this.take((fault) => fault.kind === 'refuse') !== undefined;
  }

  takeFor(method: string, path: string): Fault | undefined {
    return this.take(
      (fault) =>
        fault.kind !== 'refuse' &&
        (fault.method === undefined || fault.method.toUpperCase() === method) &&
        matches(fault.path, path),
    );
  }

  private take(wanted: (fault: Fault) => boolean): Fault | undefined {
    const index = this.faults.findIndex(wanted);
    const fault = this.faults[index];
    if (!fault) return undefined;
    fault.times = (fault.times ?? 1) - 1;
    if (fault.times <= 0) this.faults.splice(index, 1);
    return fault;
  }
}
