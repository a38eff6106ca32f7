export interface ReporterOptions {
  dsn: string;
  tracesSampleRate: number;
  /** Called with a report's message and the thrown value; false keeps the report back. */
  beforeSend?: (message: string | undefined, thrown: unknown) => boolean;
}

/** Off in browsers, which have a console. */
export interface Reporter {
  /** Repeatable; tags can be set before it. */
  start(options: ReporterOptions): void;
  /** An undefined value removes the tag. */
  setTag(name: string, value: string | undefined): void;
  captureException(error: unknown, extra?: Record<string, unknown>): void;
  /** Levels: 0 fatal, 1 error, 2 warning, 3 log, 4 info, 5 debug. */
  captureMessage(message: string, level: number): void;
}
