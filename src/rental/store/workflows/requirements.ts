import { call, put } from 'typed-redux-saga';
import { listOf } from '@/core/client/answers';
import { getRentalRequirementsApi } from '@/core/endpoints/rentals';
import { setError } from '@/core/store/actions';
import {
  type getRentalRequirements,
  getRentalRequirementsFail,
  getRentalRequirementsSuccess,
} from '@/map/store/actions';

/** What the rider still lacks before renting a vehicle of this category. */
export function* getRentalRequirements$({ payload }: ReturnType<typeof getRentalRequirements>) {
  const { branchId = null, vehicleCategoryId = null, ...optional } = payload;
  try {
    const set = Object.fromEntries(Object.entries(optional).filter(([, value]) => value));
    const query = { branchId, vehicleCategoryId, ...set };
    const requirementsArray = listOf(yield* call(getRentalRequirementsApi, query));
    yield* put(getRentalRequirementsSuccess({ requirementsArray, categoryId: vehicleCategoryId }));
  } catch (error) {
    const action = (failure: unknown) => getRentalRequirementsFail(failure, vehicleCategoryId);
    yield* put(setError({ error, action }));
  }
}
