import type { BalanceHistoryEntry } from '../../src/core/records/payment.ts';
import type { Held } from './vouchers.ts';

/** One change of the balance that the rider sees. */
export interface Movement extends Omit<BalanceHistoryEntry, 'value' | 'createdAt'> {
  cents: number;
  time: number;
}

export interface Account {
  /** Oldest first. */
  vouchers: Held[];
  /** Oldest first; they add up to the shown balance. */
  movements: Movement[];
}
