/** "done" says that the rider went through it, not how it was decided: only the backend knows. */
export type CheckOutcome = 'done' | 'cancelled' | 'failed';

/** Leads the rider through pictures of licence and face. `primary` is a colour of six hex digits. */
export type RunIdentityCheck = (check: { token: string; primary: string }) => Promise<CheckOutcome>;
