export interface ReporterOptions {
  dsn: string;
  tracesSampleRate: number;
  /** Called with a report's message and the thrown value. If it returns false, the report isn't sent. */
  beforeSend?: (message: string | undefined, thrown: unknown) => boolean;
}

/** Sends nothing in browsers, which have a console. */
export interface Reporter {
  /** May be called again. Tags can be set before the first call. */
  start(options: ReporterOptions): void;
  /** An undefined value removes the tag. */
  setTag(name: string, value: string | undefined): void;
  captureException(error: unknown, extra?: Record<string, unknown>): void;
  /** Levels: 0 fatal, 1 error, 2 warning, 3 log, 4 info, 5 debug. */
  captureMessage(message: string, level: number): void;
}
