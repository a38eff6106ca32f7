import { now } from '@/core/client/clock';
import type { Customer } from '@/core/records/customer';
import { SECOND } from '@/core/utils/time';

/** So long a read may bring the rider's record from before an edit. */
const LAG = 15 * SECOND;

let newest: Pick<Customer, 'referralCode' | 'customProperties'> | undefined;
let until = 0;

/** What the answer to an edit says of the custom properties counts until every read knows of it. */
export function holdProperties({ referralCode, customProperties }: Customer) {
  newest = { referralCode, customProperties };
  until = now() + LAG;
}

/** Else rides would go without the damage protection just taken, and the next edit would switch it off for good. */
export const withNewestProperties = (customer: Customer): Customer =>
  newest?.referralCode === customer.referralCode && now() < until
    ? { ...customer, ...newest }
    : customer;
