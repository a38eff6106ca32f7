/*
 * Takes bookings from check-in to ride, singly or as a group. Both steps send their request
 * through write$, which gets a check of the answer, a way to look the booking up again, and the
 * steps after a failure. A group has no loop: the action for one booking carries the ids still to
 * come, and its run puts the action for the next. Results go to the list of bookings and to the
 * map's state.
 */
import { call, put, select } from 'typed-redux-saga';
import { bookingChanged, getBookings } from '@/booking/store/actions';
import { selectUpcomingBookings } from '@/booking/store/selectors';
import { isRefusal, recordOf, UnexpectedAnswer } from '@/core/client/answers';
import type { Response } from '@/core/client/transport';
import { DELIVERED } from '@/core/constants';
import {
  checkInVehicleApi,
  getActiveBookingVehicleApi,
  getBookingByIdApi,
  pickUpVehicleApi,
} from '@/core/endpoints/bookings';
import { isOn, NavigationService } from '@/core/navigation';
import type { Booking } from '@/core/records/booking';
import { isWaiting } from '@/core/records/bookingFacts';
import { setError } from '@/core/store/actions';
import { type Failed, write$ } from '@/core/store/requests';
import type { RootState } from '@/core/store/state';
import { watchPress } from '@/core/utils/time';
import { isEmpty } from '@/core/utils/values';
import * as actions from '@/map/store/actions';
import { refreshAfter$ } from '@/map/store/rentals/outcome';
import { selectDueBooking } from '@/map/store/selectors';
import type { BookingData } from '@/map/store/state';
import { getTermsAndConditions } from '@/signin/store/actions';

/** Loads the due booking. */
export function* getActiveBookingVehicle$() {
  try {
    const answer = yield* call(getActiveBookingVehicleApi);
    // If no booking is due, the body is empty.
    const booking = isEmpty(answer.data) ? '' : answer.data;
    if (booking && !booking.id) throw new UnexpectedAnswer('Expected a booking');
    // Read before the success action goes out, so that the answer is compared with what was held
    // before it.
    const known = [yield* select(selectDueBooking), ...(yield* select(selectUpcomingBookings))];
    yield* put(actions.getActivebookingVehicleSuccess(booking));

    // The booking was made on another phone, so the list lacks it, and the sheets need both.
    const isNews = booking && !known.some((each) => each?.id === booking.id);
    if (isNews && isWaiting(booking.state)) yield* put(getBookings());
  } catch (error) {
    yield* put(setError({ error, action: actions.getActivebookingVehicleFail }));
  }
}

/**
 * A body without an id throws, so it can't pass for a booking in the steps that follow.
 */
function bookingOf(response: Response<Booking>): Booking {
  const booking = recordOf(response);
  if (!booking.id) throw new UnexpectedAnswer('Expected a booking');
  return booking;
}

/**
 * Returns the booking if the backend has it in the wanted state, otherwise false. This shows
 * whether a step took place: a check-in leads to DELIVERED, a pick-up to SUCCESSFUL.
 */
async function findInState(bookingId: number, state: Booking['state']) {
  const booking = bookingOf(await getBookingByIdApi(bookingId));
  return booking.state === state && booking;
}

function* findKnown$(bookingId: number) {
  const bookings = [...(yield* select(selectUpcomingBookings)), yield* select(selectDueBooking)];
  return bookings.find((known) => known?.id === bookingId);
}

/** The backend may refuse until the rider accepts newer terms, so this loads those of the booking's station. */
function* askForTerms$(bookingId: number, { error }: Failed) {
  // False for an error that is no refusal, undefined for a booking in neither place. In both cases
  // no terms are loaded.
  const booking = isRefusal(error) && (yield* findKnown$(bookingId));
  if (booking)
    yield* put(getTermsAndConditions({ branchId: booking.branch?.id ?? booking.branchId }));
}

/** Checks in: the backend assigns the vehicle. */
export function* getPickUpVehicle$({ payload }: ReturnType<typeof actions.getPickUpVehicle>) {
  const booking = yield* write$({
    send: () => checkInVehicleApi(payload),
    expect: bookingOf,
    settle: () => findInState(payload.bookingId, DELIVERED),
    fail: actions.getPickUpVehicleFail,
    *onFail(failure) {
      yield* askForTerms$(payload.bookingId, failure);
      yield* put(actions.getActivebookingVehicle());
    },
  });
  // After a failure there is no booking, and onFail has done what was needed.
  if (!booking) return;
  // Passes the answer on at once; the full list is requested again at the end.
  yield* put(bookingChanged(booking.id, booking));
  yield* put(actions.getPickUpVehicleSuccess());
  if (!(yield* select(({ map }: RootState) => map.openBookingDialog))) {
    yield* put(actions.setBookingState(booking.state));
    // Leaves out the times, because the filters would take them for their own.
    const { startTime: _, endTime: __, ...draft } = booking;
    yield* put(actions.setBookingData(draft as Partial<BookingData>));
  }
  yield* put(getBookings());
}

/**
 * [5, 6, 7] gives the action for 5 with [6, 7] remaining, and [7] gives the one for 7 with none.
 * An empty list gives undefined, which ends the chain.
 */
const pickUpFirstOf = ([bookingId, ...remainingBookings]: number[]) =>
  bookingId === undefined
    ? undefined
    : actions.pickUpVehicle({ bookingId, multipleBookings: true, remainingBookings });

/** Turns a booking into a ride. */
export function* pickUpVehicle$({ payload }: ReturnType<typeof actions.pickUpVehicle>) {
  const { bookingId, multipleBookings: isOfGroup, remainingBookings = [] } = payload;
  // Has to start before the request, because goOn$ asks about the elapsed time after the answer.
  const isRecent = watchPress();
  if (isOfGroup) yield* put(actions.setMultipleRentalProcess(true, null, ''));

  /** A group goes on with its next booking after any outcome, unless the press is too long ago. */
  function* goOn$() {
    // False if the press is too old, undefined if no booking is left. Either way a group ends
    // here, while for a single booking nothing happens.
    const next = isRecent() && pickUpFirstOf(remainingBookings);
    if (next) yield* put(next);
    else if (isOfGroup) yield* endGroup$();
  }

  const booking = yield* write$({
    send: () => pickUpVehicleApi({ bookingId }),
    expect: bookingOf,
    settle: () => findInState(bookingId, 'SUCCESSFUL'),
    fail: actions.pickUpVehicleFail,
    *onFail(failure: Failed) {
      // Comes first, so the next booking is started before the terms and the refresh are dealt
      // with.
      yield* goOn$();
      yield* askForTerms$(bookingId, failure);
      yield* refreshAfter$(failure);
    },
  });
  // onFail has already moved the group on. Reaching the goOn$ below as well would start the next
  // booking twice.
  if (!booking) return;

  yield* put(bookingChanged(booking.id, booking));
  yield* put(actions.clearActiveBooking());
  yield* put(
    isOfGroup ? actions.groupPickUpSuccess(booking) : actions.pickUpVehicleSuccess(booking),
  );
  yield* put(actions.openActiveBookingDialog(true));
  yield* put(actions.getActiveRental());
  yield* put(actions.getPricingInfo());
  yield* put(actions.checkRewardStations());
  // In the list of bookings, this one's card has nothing more to show.
  if (!isOfGroup && isOn('Bookings')) NavigationService.navigate('Map');
  // Follows the updates for this ride, so they are put before the next booking begins.
  yield* goOn$();
  yield* put(getBookings());
}

/**
 * Runs once the chain stops, whether its last booking succeeded or failed, because goOn$ is called
 * in both cases.
 */
function* endGroup$() {
  yield* put(actions.setPickUpVehicleInProgress());
  yield* put(actions.setMultipleRentalProcess(false, null, ''));
}

export function* multipleVehiclesPickUps$({
  payload,
}: ReturnType<typeof actions.multipleVehiclesPickUps>) {
  // With no ids nothing is put, so no group process begins that would have to be ended.
  const first = pickUpFirstOf(payload.multipleBookings);
  if (first) yield* put(first);
}
