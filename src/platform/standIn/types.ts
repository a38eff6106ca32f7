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
  /** "main" stands out, and the Enter key in a field chooses it, too. "failure" is red. */
  kind?: 'main' | 'failure';
  /**
   * Returns the service's answer after this choice. If it throws, the dialog stays open and shows the message. To let
   * the app know of a failure, return it.
   */
  answer: (typed: Record<Name, string>) => Result | Promise<Result>;
}

/**
 * A dialog that simulates a service. Its texts are the service's, not the tenant's, so they aren't in the text tables.
 */
export interface StandIn<Result, Name extends string> {
  /** The name of the simulated service, which is also the dialog's title. */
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
