/*
 * Cancels a booking and then brings the store up to date. A failure is told in one of two places:
 * the list's own sheet, through the error kept in the store, or the general failure message.
 * `answerIn` decides between them for both callbacks, so one failure isn't meant to show up twice.
 */
import { put } from 'typed-redux-saga';
import { accepted } from '@/core/client/answers';
import type { Failure } from '@/core/client/transport';
import { cancelBookingApi } from '@/core/endpoints/bookings';
import { isOn } from '@/core/navigation';
import { type Failed, tellFailure, write$ } from '@/core/store/requests';
import { getActiveRental } from '@/map/store/actions';
import { BookingAnalyticsEvents, sendBookingAnalytics } from '../../analytics';
import * as actions from '../actions';
import { fetchBooking } from './lists';
import { forgetWish$ } from './save';

export function* cancelBooking$({ payload }: ReturnType<typeof actions.cancelBooking>) {
  const { bookingId, resetCanceledBookingsPage } = payload;
  // The list of bookings has a sheet for the outcome of its own cancellations.
  const isInList = isOn('Bookings');
  // The rider must have started on the list and still be there. An error without a `status` never
  // goes to the sheet.
  const answerIn = (error: unknown) =>
    isInList && isOn('Bookings') && 'status' in Object(error) ? (error as Failure) : undefined;
  let failure: Failed | undefined;
  const isCanceled = yield* write$({
    send: () => cancelBookingApi({ bookingId }),
    expect: accepted,
    // Looks the booking up to learn whether the cancellation took effect.
    settle: async () => (await fetchBooking(bookingId)).state === 'CANCELED',
    fail: (error) => actions.cancelBookingFail(answerIn(error)),
    onFail(failed) {
      failure = failed;
      sendBookingAnalytics(BookingAnalyticsEvents.BookingCancelledNotPossible);
    },
    tell() {
      if (failure && !answerIn(failure.error)) tellFailure(failure);
    },
  });
  if (!isCanceled) return;
  // Finds the booking's start time through the store's upcoming bookings, so it comes before the
  // actions that change and clear the lists.
  yield* forgetWish$(bookingId);

  yield* put(actions.cancelBookingSuccess());
  yield* put(actions.bookingChanged(bookingId));
  yield* put(actions.clearBookings());
  yield* put(actions.clearCanceledBookings());
  yield* put(actions.getBookings());
  yield* put(getActiveRental());
  yield* put(actions.getCanceledBookings({ page: 0 }));
  resetCanceledBookingsPage?.();
}
