/** "done" says that the rider went through it, not how it was decided: only the backend knows, also after the others. */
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
