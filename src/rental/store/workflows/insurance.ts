import { select } from 'typed-redux-saga';
import { INSURANCE } from '@/core/constants';
import { selectIsInsuranceActiveSettings } from '@/core/settings/selectors';
import { tellFailure } from '@/core/store/requests';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/texts/strings';
import { selectIsCustomerLoaded } from '@/core/utils/profile';
import { selectRentalById } from '@/map/store/selectors';
import { showAlert } from '@/platform/alert';
import { selectInsurance, selectIsCustomerMissing } from '@/signin/store/selectors';
import { untilProtectionSaved$ } from '@/signin/store/workflows/account';
import { reloadCustomer$ } from '@/signin/store/workflows/customer';

/**
 * What a ride's first request says of the damage protection. The rider's record holds their choice. Undefined, and
 * told, where nobody could find it out: they would ride unprotected without a word.
 */
export function* insuranceOfRide$(reservationId = 0) {
  if (!(yield* select(selectIsCustomerLoaded))) yield* reloadCustomer$();
  const isOffered = yield* select(selectIsInsuranceActiveSettings);
  if (yield* select(selectIsCustomerMissing)) {
    // The reservation keeps what it has.
    if (!isOffered) return {};
    tellFailure({ error: yield* select(({ auth }: RootState) => auth.getCustomer.errors) });
    return undefined;
  }
  // The sheet that switches it leads back to the vehicle at once.
  if (isOffered && !(yield* untilProtectionSaved$())) {
    showAlert(strings('Alert.error'), strings('Insurance.notSaved'));
    return undefined;
  }
  if (yield* select(selectInsurance)) return { additions: [INSURANCE] };
  // Whoever has cancelled it since they reserved would else pay for it.
  const { additions = [] } = (yield* select(selectRentalById, reservationId)) ?? {};
  const others = additions.filter((code) => code !== INSURANCE);
  return others.length < additions.length ? { additions: others } : {};
}
