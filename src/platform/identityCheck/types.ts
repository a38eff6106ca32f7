/** "done": the rider has gone through it. Only the backend knows how it was decided, also after the other outcomes. */
export type CheckOutcome = 'done' | 'cancelled' | 'failed';

interface IdentityCheck {
  token: string;
  /** A colour of six hex digits. */
  primary: string;
  /** The kit has answered after it was taken for closed. */
  onLate?(outcome: CheckOutcome): void;
}

/** Leads the rider through pictures of licence and face. */
export type RunIdentityCheck = (check: IdentityCheck) => Promise<CheckOutcome>;
