/*
 * Asks for the unmet requirements of one branch and category, and stores the answer or the failure
 * under that pair, so that results of parallel requests stay apart.
 */
import type { Action } from '@reduxjs/toolkit';
import { call, put, race, take } from 'typed-redux-saga';
import { listOf } from '@/core/client/answers';
import { getRentalRequirementsApi } from '@/core/endpoints/rentals';
import { setError } from '@/core/store/actions';
import {
  getRentalRequirements,
  getRentalRequirementsFail,
  getRentalRequirementsSuccess,
} from '@/map/store/actions';

/** Loads the requirements that the rider doesn't meet for this category at this branch. */
export function* getRentalRequirements$({ payload }: ReturnType<typeof getRentalRequirements>) {
  // A missing id becomes null, as in `isNewer` below, so both spellings count as the same pair.
  const { branchId = null, vehicleCategoryId = null, ...optional } = payload;
  const offered = { branchId, categoryId: vehicleCategoryId };
  try {
    // Drops every falsy option, so 0, false and '' are left out of the query just like undefined.
    const set = Object.fromEntries(Object.entries(optional).filter(([, value]) => value));
    const query = { branchId, vehicleCategoryId, ...set };
    // A newer request may be for another time or payer: only its answer counts.
    const isNewer = (action: Action) =>
      getRentalRequirements.match(action) &&
      (action.payload.branchId ?? null) === branchId &&
      (action.payload.vehicleCategoryId ?? null) === vehicleCategoryId;
    const { answer } = yield* race({
      answer: call(getRentalRequirementsApi, query),
      newer: take(isNewer),
    });
    // A newer request has won the race: its own run reports the result.
    if (!answer) return;
    yield* put(getRentalRequirementsSuccess({ ...offered, requirementsArray: listOf(answer) }));
  } catch (error) {
    const action = (failure: unknown) => getRentalRequirementsFail(failure, offered);
    yield* put(setError({ error, action }));
  }
}
