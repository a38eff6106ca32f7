import type { Action } from '@reduxjs/toolkit';
import { call, delay, put, race, type SagaGenerator, select, take } from 'typed-redux-saga';
import { listOf } from '@/core/client/answers';
import { LIST_LAG } from '@/core/client/reads';
import { getRentalRequirementsApi } from '@/core/endpoints/rentals';
import { isOn, NavigationService, type RouteName } from '@/core/navigation';
import type { RentalRequirement } from '@/core/records/rental';
import { setError } from '@/core/store/actions';
import { request$ } from '@/core/store/requests';
import type { RootState } from '@/core/store/state';
import {
  getRentalRequirements,
  getRentalRequirementsFail,
  getRentalRequirementsSuccess,
  type vehicleRefused,
} from '@/map/store/actions';
import { afterAlerts } from '@/platform/alert';

/** What the rider still lacks before renting a vehicle of this category there. */
export function* getRentalRequirements$(
  { payload }: Pick<ReturnType<typeof getRentalRequirements>, 'payload'>,
  isLater = false,
): SagaGenerator<void> {
  const { branchId = null, vehicleCategoryId = null, ...optional } = payload;
  const offered = { branchId, categoryId: vehicleCategoryId };
  try {
    const set = Object.fromEntries(Object.entries(optional).filter(([, value]) => value));
    const query = { branchId, vehicleCategoryId, ...set };
    // Asked again, it may be for another time or payer: only the newest answer counts.
    const isNewer = (action: Action) =>
      getRentalRequirements.match(action) &&
      (action.payload.branchId ?? null) === branchId &&
      (action.payload.vehicleCategoryId ?? null) === vehicleCategoryId;
    const { answer } = yield* race({
      answer: call(getRentalRequirementsApi, query),
      newer: take(isNewer),
    });
    if (!answer) return;
    const requirementsArray = listOf(answer);
    yield* put(getRentalRequirementsSuccess({ ...offered, requirementsArray }));
    if (isLater || requirementsArray.length === 0) return;
    // What the rider has just settled may be listed a little longer.
    const { isNext } = yield* race({ isNext: delay(LIST_LAG), newer: take(isNewer) });
    if (isNext) yield* getRentalRequirements$({ payload }, true);
  } catch (error) {
    if (isLater) return;
    const action = (failure: unknown) => getRentalRequirementsFail(failure, offered);
    yield* put(setError({ error, action }));
  }
}

/** Where a refused rider may wait for the next step. */
const WAITING_SCREENS: RouteName[] = ['Map', 'Camera', 'Bookings'];

/** Once the rider has read the refusal, they see what they lack, and where to settle it. */
export function* showRequirements$({ payload }: ReturnType<typeof vehicleRefused>) {
  const missing = yield* request$({
    send: () => getRentalRequirementsApi(payload),
    expect: listOf<RentalRequirement>,
  });
  if (missing.kind !== 'answered' || missing.result.length === 0) return;
  // Terms are asked for on the spot.
  if (yield* select(({ map }: RootState) => map.isModalTermsAndCond)) return;
  yield* call(afterAlerts, () => {
    // Some refusals lead on by themselves.
    if (isOn(...WAITING_SCREENS))
      NavigationService.navigate('Status', { requirements: missing.result });
  });
}
