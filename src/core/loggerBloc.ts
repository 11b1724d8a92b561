import { type Observable, ReplaySubject } from 'rxjs';
import { BlocState, HoldingBloc } from './bloc/blocBase.ts';
import { whenIdle } from './idle.ts';
import { type LogLevel, type LogRecord, logRecords } from './log.ts';
import { RestResponse } from './rest/restResponse.ts';

export class LogRecordAddedState extends BlocState {}
export class LogRecordsChangedState extends BlocState {}

/** More would only fill the memory of a phone that runs for days. */
const maxRecords = 1000;

/** Browsers show failures at once, and the rest to whoever asks for "verbose". */
const consoleLevels = { INFO: 'debug', WARNING: 'warn', SEVERE: 'error' } as const;

/** Keeps the newest log records and prints each one on the console. */
export class LoggerBloc extends HoldingBloc<LogRecordAddedState> {
  static readonly registeredName = 'core_blocs.LoggerBloc';
  override readonly keepAtRoot = true;
  private readonly changes = new ReplaySubject<LogRecordsChangedState>(1);
  private kept: LogRecord[] = [];
  private unprinted: LogRecord[] = [];

  constructor() {
    super();
    this.owns(logRecords.subscribe((record) => this.add(record)));
    this.owns(() => this.changes.complete());
  }

  /** None: a log of the log's own states would never end. */
  override get stateStreams(): Observable<BlocState>[] {
    return [];
  }

  get records(): readonly LogRecord[] {
    return this.kept;
  }

  get recordChanges(): Observable<LogRecordsChangedState> {
    return this.changes;
  }

  override addState(state: LogRecordAddedState): void {
    if (!this.isClosed) super.addState(state);
  }

  /** Consoles of phones cut long lines off. */
  printChunked(text: string, level: LogLevel = 'INFO'): void {
    for (const chunk of text.match(/.{1,800}/g) ?? []) console[consoleLevels[level]](chunk);
  }

  /** A login alone writes hundreds of lines, and printing them would hold up a slow phone. */
  private readonly print = (deadline?: IdleDeadline): void => {
    let printed = 0;
    while (printed < this.unprinted.length && (!deadline || deadline.timeRemaining() > 0)) {
      const record = this.unprinted[printed++]!;
      this.printChunked(lineOf(record), record.level);
    }
    this.unprinted = this.unprinted.slice(printed);
    if (this.unprinted.length > 0) whenIdle(this.print);
  };

  private add(record: LogRecord): void {
    this.kept.push(record);
    if (this.kept.length > maxRecords) this.kept.splice(0, this.kept.length - maxRecords);
    this.unprinted.push(record);
    if (this.unprinted.length === 1) whenIdle(this.print);
    this.addState(new LogRecordAddedState());
    this.changes.next(new LogRecordsChangedState());
  }
}

function lineOf({ logger, level, time, message, error }: LogRecord): string {
  return [logger, level, time.toISOString(), message, describe(error)].filter(Boolean).join(' ');
}

function describe(error: unknown): string {
  if (error === undefined) return '';
  if (error instanceof RestResponse) return error.toLogText();
  const { stack = '' } = error instanceof Error ? error : {};
  // An iPhone's stack tells only where it happened.
  return stack.includes(String(error)) ? stack : `${error}\n${stack}`.trim();
}
