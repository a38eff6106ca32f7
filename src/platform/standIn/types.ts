interface StandInField<Name extends string> {
  name: Name;
  label: string;
  value?: string;
  placeholder?: string;
  inputMode?: 'text' | 'numeric' | 'email';
}

export interface StandInChoice<Result, Name extends string> {
  text: string;
  /** A second, smaller line. */
  note?: string;
  /** "main" stands out and is what the Enter key in a field means; "failure" is red. */
  kind?: 'main' | 'failure';
  /**
   * The service's answer after this choice. If it throws, the frame stays open and shows the message; a failure that
   * the app should hear of is an answer.
   */
  answer: (typed: Record<Name, string>) => Result | Promise<Result>;
}

/** Its words are the service's, not the tenant's, so they stand in no text table. */
export interface StandIn<Result, Name extends string> {
  /** Which service is being played; the dialog's name. */
  service: string;
  message?: string;
  /** What the app has handed to the service, by label. */
  details?: Record<string, string>;
  /** Placed right above the main choice, or above all choices when there is no main one. */
  fields?: StandInField<Name>[];
  choices?: StandInChoice<Result, Name>[];
  /** A conversation in which every message gets the same reply. */
  chat?: { partner: string; reply: string };
  /** "Cancel" unless given. */
  cancelText?: string;
}
