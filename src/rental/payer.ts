import { BUSINESS, BUSINESS_TYPE, INTERNAL, PERSONAL_TYPE, TAVIK } from '@/core/constants';
import type { Rental } from '@/core/records/rental';
import type { StoreAccess } from '@/core/store/access';
import type { RootState } from '@/core/store/state';
import { getIsOnlyTavikUser } from '@/core/utils/tavik';
import { selectReservationOf } from '@/map/store/selectors';
import { selectSelectedBalance } from '@/payments/store/selectors';
import { selectBusinessCode, selectIsPayerUnknown } from '@/profile/business/store/selectors';
import { selectCustomer } from '@/signin/store/selectors';
import { type Account, findAccount } from './unlock/account';

/** Who pays, in the words of a request. */
export function selectPayer(state: RootState): Account {
  const chosen = selectSelectedBalance(state);
  const code = chosen === BUSINESS ? selectBusinessCode(state) : undefined;
  const isPartner = chosen === TAVIK || getIsOnlyTavikUser(selectCustomer(state));
  return {
    userGroupCode: code ?? null,
    type: code ? BUSINESS_TYPE : PERSONAL_TYPE,
    source: isPartner ? TAVIK : INTERNAL,
  };
}

/** Whether a company pays for the vehicle. A reservation has its payer. */
export const selectIsForBusiness = (state: RootState, reservation?: Rental) =>
  (reservation ?? selectPayer(state)).type === BUSINESS_TYPE;

/**
 * As chosen in the sheet, unless the rider's companies are not known: then it could not offer the choice. Found at the
 * press and sent along, as the choice is forgotten with the vehicle, which a tutorial may outlast.
 */
export async function findPayer(store: StoreAccess, vehicleId?: number) {
  const state = store.getState();
  const isSettled = selectReservationOf(state, vehicleId) || !selectIsPayerUnknown(state);
  return isSettled ? selectPayer(state) : findAccount(store);
}
