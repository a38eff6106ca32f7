import { put, select } from 'typed-redux-saga';
import { accepted } from '@/core/client/answers';
import type { Failure } from '@/core/client/transport';
import { cancelBookingApi } from '@/core/endpoints/bookings';
import { isOn } from '@/core/navigation';
import { type Failed, tellFailure, write$ } from '@/core/store/requests';
import { getActivebookingVehicle, getActiveRental } from '@/map/store/actions';
import { BookingAnalyticsEvents, sendBookingAnalytics } from '../../analytics';
import * as actions from '../actions';
import { selectCancelBooking } from '../selectors';
import { fetchBooking } from './lists';
import { freeTimeOf$ } from './save';

export function* cancelBooking$({ payload }: ReturnType<typeof actions.cancelBooking>) {
  const { bookingId, resetCanceledBookingsPage } = payload;
  // Its screen has a sheet for what the backend answers, but only for a booking that is cancelled there.
  let hasSheet = isOn('Bookings');
  const answerIn = (error: unknown) =>
    hasSheet && 'status' in Object(error) ? { ...(error as Failure), bookingId } : undefined;
  let failure: Failed | undefined;
  const isCanceled = yield* write$({
    send: () => cancelBookingApi({ bookingId }),
    expect: accepted,
    settle: async () => (await fetchBooking(bookingId)).state === 'CANCELED',
    fail: (error) => actions.cancelBookingFail(answerIn(error)),
    *onFail(failed) {
      // Whoever has left that screen since has another one, which knows nothing of this.
      hasSheet &&= (yield* select(selectCancelBooking)).inProgressCancelBooking;
      failure = failed;
      sendBookingAnalytics(BookingAnalyticsEvents.BookingCancelledNotPossible);
    },
    tell() {
      if (failure && (!isOn('Bookings') || !answerIn(failure.error))) tellFailure(failure);
    },
  });
  if (!isCanceled) return;
  yield* freeTimeOf$(bookingId);

  yield* put(actions.cancelBookingSuccess());
  // It has worked after all: no sheet may go on saying that it has not.
  if (failure) yield* put(actions.clearCancelBookingErrors());
  yield* put(actions.bookingChanged(bookingId));
  yield* put(getActivebookingVehicle());
  yield* put(actions.clearCanceledBookings());
  yield* put(actions.getBookings());
  yield* put(getActiveRental());
  yield* put(actions.getCanceledBookings({ page: 0 }));
  resetCanceledBookingsPage?.();
}
