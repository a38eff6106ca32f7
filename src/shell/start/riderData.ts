import { all, call, put, select } from 'typed-redux-saga';
import { getAppSettingsByKey$ } from '@/core/settings/loader';
import { getBranch$, getPromotionBranch$ } from '@/map/store/workflows/branches';
import { getAllBusinesses } from '@/profile/business/store/actions';
import { selectIsPayerUnknown } from '@/profile/business/store/selectors';
import { getActiveRental$ } from '@/rental/store/workflows/activeRental';
import { getCustomer$ } from '@/signin/store/workflows/customer';

/** The rider's companies are loaded, too, because the map has to know who can pay. */
function* getSettingsAndCompanies$() {
  yield* getAppSettingsByKey$();
  if (yield* select(selectIsPayerUnknown)) yield* put(getAllBusinesses());
}

/** What a signed-in rider needs before the first screen. */
export function* getRequiredDataForUser$() {
  yield* all([
    call(getCustomer$),
    call(getActiveRental$),
    call(getBranch$),
    call(getSettingsAndCompanies$),
    call(getPromotionBranch$),
  ]);
}
