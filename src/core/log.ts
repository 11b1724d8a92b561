import { Subject } from 'rxjs';

/** The names under which the application logs. Lines carry no secret and no personal value. */
export type LogName = 'APPLICATION' | 'BLOC_STATE' | 'REST_API' | 'STORAGE' | 'JSON_CONVERT';

export type LogLevel = 'INFO' | 'WARNING' | 'SEVERE';

export interface LogRecord {
  readonly sequence: number;
  readonly time: Date;
  readonly level: LogLevel;
  readonly logger: LogName;
  readonly message: string;
  readonly error?: unknown;
}

/** Every record of every logger. */
export const logRecords = new Subject<LogRecord>();

let sequence = 0;

export class Logger {
  constructor(readonly name: LogName) {}

  info(message: string): void {
    this.write('INFO', message);
  }

  /** A failure that the operation recovers from. */
  warning(message: string, error?: unknown): void {
    this.write('WARNING', message, error);
  }

  severe(message: string, error?: unknown): void {
    this.write('SEVERE', message, error);
  }

  private write(level: LogLevel, message: string, error?: unknown): void {
    logRecords.next({ sequence: sequence++, time: new Date(), level, logger: this.name, message, error });
  }
}

const loggers = new Map<LogName, Logger>();

export function appLogger(name: LogName = 'APPLICATION'): Logger {
  const logger = loggers.get(name) ?? new Logger(name);
  loggers.set(name, logger);
  return logger;
}
