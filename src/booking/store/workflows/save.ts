import { call, put, select } from 'typed-redux-saga';
import { isRefusal, listOf, recordOf, UnexpectedAnswer } from '@/core/client/answers';
import { forgetTry } from '@/core/client/keys';
import type { Response } from '@/core/client/transport';
import { FIRST_SECTION, STATION_BASED } from '@/core/constants';
import {
  bookingVehicleApi,
  editBookingApi,
  getApprovedBookingVehicleApi,
} from '@/core/endpoints/bookings';
import { begunHere, currentScreen, NavigationService } from '@/core/navigation';
import type { Booking, BookingRequest } from '@/core/records/booking';
import { type Failed, write$ } from '@/core/store/requests';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/texts/strings';
import * as map from '@/map/store/actions';
import { selectCategory } from '@/map/store/selectors';
import { showAlert } from '@/platform/alert';
import { getTermsAndConditions } from '@/signin/store/actions';
import { BookingAnalyticsEvents, sendBookingAnalytics } from '../../analytics';
import { bookedWindowText } from '../../windowText';
import { bookingChanged, getBookings } from '../actions';
import { extrasOf } from '../flows';
import { selectUpcomingBookings } from '../selectors';
import { fetchBooking } from './lists';

const wishKind = ({ startTime }: Pick<Booking, 'startTime'>) => `booking ${Date.parse(startTime)}`;

/**
 * Forgets the tries to make this booking: after a cancellation or an edit, the rider may want the same one again. Tries
 * for other times stay.
 */
export function* forgetWish$(bookingId: number) {
  const booked = (yield* select(selectUpcomingBookings)).find(({ id }) => id === bookingId);
  if (booked) yield* call(forgetTry, wishKind(booked));
}

function bookingOf(response: Response<Booking>): Booking {
  const booking = recordOf(response);
  if (booking.id === undefined) throw new UnexpectedAnswer('Expected a booking');
  return booking;
}

/** Whether this is the booking of the request: the same station, category and time. */
function isAsAsked(booking: Booking, asked: BookingRequest): boolean {
  // For the rider's own pin the backend chooses the station.
  const isAtStation =
    asked.startPosition || (booking.branch?.id ?? booking.branchId) === asked.branchId;
  return (
    Boolean(isAtStation) &&
    booking.vehicleCategoryId === asked.vehicleCategoryId &&
    Date.parse(booking.startTime) === Date.parse(asked.startTime) &&
    Date.parse(booking.endTime) === Date.parse(asked.endTime)
  );
}

/** A refusal may be about new terms. Loads those of the vehicle's station, which may not be the searched one. */
function* loadTerms$({ error }: Failed, { branchId }: BookingRequest) {
  if (isRefusal(error)) yield* put(getTermsAndConditions({ branchId }));
}

const sheetOf = ({ startTime, endTime, vehicleCategoryId, rental }: Booking) => ({
  hasActiveBookings: true,
  hasActiveRide: Boolean(rental),
  successBookingModal: { startTime, endTime, vehicleCategoryId },
});

/** Whether the rider has begun something else meanwhile, such as the next booking, or scans a vehicle's code. */
const selectHasGoneOn = (state: RootState) =>
  begunHere() ||
  currentScreen() === 'Camera' ||
  state.map.openBookingDialog ||
  state.map.chooseEndStationOperation.opened;

function* tellSaved$(title: string, { startTime, endTime, vehicleCategoryId }: Booking) {
  const category = yield* select((state: RootState) => selectCategory(state, vehicleCategoryId));
  const window = bookedWindowText(startTime, endTime);
  showAlert(strings(title), [category?.name, window].filter(Boolean).join('\n'));
}

export function* bookingVehicle$({ payload }: ReturnType<typeof map.bookingVehicle>) {
  // A further vehicle of a booking looks like the first: only a new id shows that a lost request has worked.
  const held = (yield* select(selectUpcomingBookings)).map(({ id }) => id);
  const booking = yield* write$({
    wish: [wishKind(payload), payload],
    known: held,
    send: (key) => bookingVehicleApi(payload, key),
    expect: bookingOf,
    settle: async ({ known }) =>
      listOf(await getApprovedBookingVehicleApi()).find(
        (found) => !known.includes(found.id) && isAsAsked(found, payload),
      ),
    fail: map.bookingVehicleFail,
    onFail: (failure) => loadTerms$(failure, payload),
  });
  if (!booking) return;

  yield* put(bookingChanged(booking.id, booking));
  yield* put(map.bookingVehicleSuccess(booking));
  sendBookingAnalytics(BookingAnalyticsEvents.BookingConfirmed, { bookingId: booking.id });
  // An earlier try has made this booking, and the list already shows it: the rider may want a second vehicle.
  const isKnown = held.includes(booking.id);
  if (isKnown || (yield* select(selectHasGoneOn))) {
    const title = isKnown ? 'bookedBefore' : 'successTitle';
    yield* tellSaved$(`Booking.bookingResultModal.${title}`, booking);
  } else {
    NavigationService.navigate('Bookings', sheetOf(booking));
    yield* put(map.closeBookingDialog());
    yield* put(map.setModeApp(STATION_BASED));
    yield* put(map.setBookingState(FIRST_SECTION));
  }
  yield* put(getBookings());
}

const listed = (codes: string[]) => [...codes].sort().join();
const reasonOf = ({ reason }: Pick<Booking | BookingRequest, 'reason'>) => reason?.trim() || null;

export function* editBooking$({ payload }: ReturnType<typeof map.editBooking>) {
  const { bookingId, params } = payload;
  const booking = yield* write$({
    send: () => editBookingApi(payload),
    expect: bookingOf,
    settle: async () => {
      const found = await fetchBooking(bookingId);
      const isOver = found.state === 'CANCELED' || found.state === 'EXPIRED';
      const isSame =
        isAsAsked(found, params) &&
        listed(extrasOf(found)) === listed(params.additions) &&
        reasonOf(found) === reasonOf(params);
      return !isOver && isSame && found;
    },
    fail: map.editBookingFail,
    onFail: (failure) => loadTerms$(failure, params),
  });
  if (!booking) return;
  yield* forgetWish$(bookingId);

  sendBookingAnalytics(BookingAnalyticsEvents.BookingEditedConfirmed);
  yield* put(bookingChanged(bookingId, booking));
  yield* put(map.editBookingSuccess(booking));
  yield* put(getBookings());
  if (yield* select(selectHasGoneOn)) {
    yield* tellSaved$('Booking.bookingResultModal.successTitleEdit', booking);
    return;
  }
  NavigationService.navigate('Bookings', sheetOf(booking));
}
