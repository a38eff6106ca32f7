export interface ReporterOptions {
  dsn: string;
  tracesSampleRate: number;
}

export interface Reporter {
  start(options: ReporterOptions): void;
  /** An undefined value removes the tag. */
  setTag(name: string, value: string | undefined): void;
  captureException(error: unknown): void;
  captureMessage(message: string, level: number): void;
}
