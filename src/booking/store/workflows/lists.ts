/*
 * Loads the rider's bookings, cancelled bookings and past rides into the store. Each saga checks
 * the shape of the answer before it reports success, and turns anything thrown into its own fail
 * action through `setError`. Loading the approved bookings also leads to the details of the
 * earliest one.
 */
import { call, put } from 'typed-redux-saga';
import { listOf, recordOf } from '@/core/client/answers';
import {
  getApprovedBookingVehicleApi,
  getBookingByIdApi,
  getCanceledBookingVehicleApi,
} from '@/core/endpoints/bookings';
import { getRentalsApi } from '@/core/endpoints/rentals';
import { setError } from '@/core/store/actions';
import * as actions from '../actions';
import { byStart, RIDES_A_PAGE } from '../state';

/**
 * Throws when the answer holds no record. The cancel and edit workflows also use it, to see what
 * has become of a booking.
 */
export const fetchBooking = async (id: number) => recordOf(await getBookingByIdApi(id));

export function* getApprovedBookings$() {
  try {
    // `listOf` returns a new array, so sorting in place leaves the answer untouched.
    const bookings = listOf(yield* call(getApprovedBookingVehicleApi)).sort(byStart);
    yield* put(actions.getBookingsSuccess(bookings));
    // After sorting, the first booking is the one that starts earliest. The called saga catches
    // its own errors, so missing details don't turn the loaded list into a failure.
    if (bookings[0]) yield* call(getDetailedActiveBooking$, bookings[0].id);
  } catch (error) {
    yield* put(setError({ error, action: actions.getBookingsFail }));
  }
}

function* getDetailedActiveBooking$(bookingId: number) {
  try {
    yield* put(actions.getDetailedActiveBookingSuccess(yield* call(fetchBooking, bookingId)));
  } catch (error) {
    yield* put(setError({ error, action: actions.getDetailedActiveBookingFail }));
  }
}

export function* getBookingById$({ payload }: ReturnType<typeof actions.getBookingById>) {
  // Without an id nothing is sent, and neither success nor failure is reported.
  if (!payload.bookingId) return;
  try {
    yield* put(actions.getBookingByIdSuccess(yield* call(fetchBooking, payload.bookingId)));
  } catch (error) {
    yield* put(setError({ error, action: actions.getBookingByIdFail }));
  }
}

export function* getCanceledBookings$({ payload }: ReturnType<typeof actions.getCanceledBookings>) {
  try {
    const page = listOf(yield* call(getCanceledBookingVehicleApi, payload));
    yield* put(actions.getCanceledBookingsSuccess(page));
  } catch (error) {
    yield* put(setError({ error, action: actions.getCanceledBookingsFail }));
  }
}

export function* getRentalHistory$({ payload }: ReturnType<typeof actions.getRentalHistory>) {
  try {
    const query = { page: payload.page, size: RIDES_A_PAGE, state: 'ENDED' } as const;
    const answer = yield* call(getRentalsApi, query);
    // An answer without data counts as an empty page here, where `listOf` alone would throw. Data
    // of another shape still fails.
    yield* put(actions.getRentalHistorySuccess(answer.data ? listOf(answer) : []));
  } catch (error) {
    yield* put(setError({ error, action: actions.getRentalHistoryFail }));
  }
}
