/*
 * Derives the payer of a request from the chosen balance, the business code and the customer, and
 * tells from the resulting type whether a business pays.
 */
import { BUSINESS, BUSINESS_TYPE, INTERNAL, PERSONAL_TYPE, TAVIK } from '@/core/constants';
import type { Rental } from '@/core/records/rental';
import type { RootState } from '@/core/store/state';
import { getIsOnlyTavikUser } from '@/core/utils/tavik';
import { selectSelectedBalance } from '@/payments/store/selectors';
import { selectBusinessCode } from '@/profile/business/store/selectors';
import { selectCustomer } from '@/signin/store/selectors';
import type { Account } from './unlock/account';

/** Who pays, in the fields of a request. */
export function selectPayer(state: RootState): Account {
  const chosen = selectSelectedBalance(state);
  // The code counts only while the business balance is chosen. Without a code the request falls
  // back to the personal type, so the business type never goes out without one.
  const code = chosen === BUSINESS ? selectBusinessCode(state) : undefined;
  // This decides the source alone; type and code don't depend on it.
  const isPartner = chosen === TAVIK || getIsOnlyTavikUser(selectCustomer(state));
  return {
    userGroupCode: code ?? null,
    type: code ? BUSINESS_TYPE : PERSONAL_TYPE,
    source: isPartner ? TAVIK : INTERNAL,
  };
}

/** Whether a business pays for the vehicle. A reservation's payer is fixed. */
export const selectIsForBusiness = (state: RootState, reservation?: Rental) =>
  (reservation ?? selectPayer(state)).type === BUSINESS_TYPE;
