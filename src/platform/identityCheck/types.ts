/** "done": the rider has finished the check. Whatever the outcome, only the backend knows whether they have passed. */
export type CheckOutcome = 'done' | 'cancelled' | 'failed';

interface IdentityCheck {
  token: string;
  /** A colour of six hex digits. */
  primary: string;
}

/** Shows the screens in which the rider photographs their licence and face. */
export type RunIdentityCheck = (check: IdentityCheck) => Promise<CheckOutcome>;
