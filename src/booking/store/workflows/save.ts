import { call, put, select, take } from 'typed-redux-saga';
import { listOf, recordOf, UnexpectedAnswer } from '@/core/client/answers';
import { forgetTry } from '@/core/client/keys';
import type { Response } from '@/core/client/transport';
import { FIRST_SECTION, STATION_BASED } from '@/core/constants';
import {
  bookingVehicleApi,
  editBookingApi,
  getApprovedBookingVehicleApi,
} from '@/core/endpoints/bookings';
import { isOn, NavigationService, untilMoved$ } from '@/core/navigation';
import type { Booking, BookingRequest } from '@/core/records/booking';
import { setError } from '@/core/store/actions';
import { type Failed, isRefusal, request$, tellFailure, write$ } from '@/core/store/requests';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/texts/strings';
import { MINUTE } from '@/core/utils/time';
import * as map from '@/map/store/actions';
import { begunIn, selectBookingData, selectCategory } from '@/map/store/selectors';
import type { BookingFlow } from '@/map/store/state';
import { afterAlerts, showAlert } from '@/platform/alert';
import { acceptTermsAndConditionsSuccess, getTermsAndConditions } from '@/signin/store/actions';
import { BookingAnalyticsEvents, sendBookingAnalytics } from '../../analytics';
import { bookedWindowText } from '../../windowText';
import { bookingChanged, getBookings } from '../actions';
import { selectBookingStation, selectOwnPin, selectUpcomingBookings } from '../selectors';
import { fetchBooking } from './lists';

function bookingOf(response: Response<Booking>): Booking {
  const booking = recordOf(response);
  if (booking.id === undefined) throw new UnexpectedAnswer('Expected a booking');
  return booking;
}

/** Whether the booking has the station, category and time that were asked for. */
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

/** The open flow, as the rider has put it together. */
const selectFlow = (state: RootState): BookingFlow | undefined =>
  state.map.openBookingDialog
    ? {
        station: selectBookingStation(state),
        ownPin: selectOwnPin(state),
        draft: selectBookingData(state),
      }
    : undefined;

/** Nothing has changed: the summary opens again, unless the rider has gone on. A ride is no sign of that. */
function* reopen$(flow: BookingFlow | undefined) {
  if (!flow || !isOn('Map')) return;
  if ((yield* select(begunIn)).some(Boolean)) return;
  yield* put(map.openBookingFlow(flow));
  // They ask for what there is now, and the summary leads back to them when its vehicle is gone.
  if (!flow.draft?.editedBooking?.prolong) NavigationService.navigate('ChooseVehicleType');
  NavigationService.navigate('InfoSection');
}

/** Whoever takes longer over new terms or a card is at something else. */
const MENDING_TIME = 5 * MINUTE;

/**
 * What a refusal asks for comes first. Without the new terms the calendar below would close the flow, and so
 * would the wallet, to which "OK" may lead: every way out of it ends on the map.
 */
function* untilMended$() {
  if (yield* select(({ map }: RootState) => map.isModalTermsAndCond)) {
    yield* take(acceptTermsAndConditionsSuccess);
  }
  yield* call(() => new Promise<void>(afterAlerts));
  yield* untilMoved$(() => isOn('Map'));
}

/**
 * When the rider was refused on the map: whoever has gone on by themselves is not called back. Asked at that moment,
 * since they may be in the wallet by the time that the write has ended.
 */
const refusalOnMap = ({ kind }: Failed) =>
  kind === 'refused' && isOn('Map') ? Date.now() : undefined;

function* reopenAfterRefusal$(flow: BookingFlow | undefined, refusedAt: number) {
  yield* untilMended$();
  if (Date.now() - refusedAt < MENDING_TIME) yield* reopen$(flow);
}

/** A refusal may ask for terms: those of the vehicle's station, which need not be the searched one. */
function* loadTerms$({ error }: Failed, { branchId }: BookingRequest) {
  if (isRefusal(error)) yield* put(getTermsAndConditions({ branchId }));
}

const sheetOf = ({ startTime, endTime, vehicleCategoryId }: Booking, isEdit = false) => ({
  hasActiveBookings: true,
  successBookingModal: { startTime, endTime, vehicleCategoryId, isEdit },
});

/** "Confirm" has led to the map. Whoever has gone on, there or elsewhere, may be busy with the next booking. */
const selectHasGoneOn = (state: RootState) =>
  !isOn('Bookings') && (!isOn('Map') || begunIn(state).some(Boolean));

function* tellSaved$(title: string, { startTime, endTime, vehicleCategoryId }: Booking) {
  const category = yield* select((state: RootState) => selectCategory(state, vehicleCategoryId));
  const window = bookedWindowText(startTime, endTime);
  showAlert(strings(title), [category?.name, window].filter(Boolean).join('\n'));
}

/** Of all bookings that begin at that moment. */
const keyKindOf = ({ startTime }: Pick<Booking, 'startTime'>) => `booking ${Date.parse(startTime)}`;

/**
 * The booking is gone from its time, by a change or a cancellation: the same one is now a new one, also
 * where it was made without an answer.
 */
export function* freeTimeOf$(bookingId: number) {
  const left = (yield* select(selectUpcomingBookings)).find(({ id }) => id === bookingId);
  if (left) yield* call(forgetTry, keyKindOf(left));
}

export function* bookingVehicle$({ payload }: ReturnType<typeof map.bookingVehicle>) {
  // "Confirm" closes it right after this.
  const flow = yield* select(selectFlow);
  // A further vehicle looks just like the first: only its id can tell that a lost request has worked.
  const before = yield* request$({ send: getApprovedBookingVehicleApi, expect: listOf<Booking> });
  if (before.kind !== 'answered') {
    yield* put(setError({ error: before.error, action: map.bookingVehicleFail }));
    yield* reopen$(flow);
    tellFailure(before);
    return;
  }
  // The list may not know of the last one yet.
  const shown = yield* select(selectUpcomingBookings);
  const known = [...before.result, ...shown];
  const isNew = ({ id }: Booking) => known.every((each) => each.id !== id);

  let refusedAt: number | undefined;
  const booking = yield* write$({
    wish: [keyKindOf(payload), payload],
    send: (key) => bookingVehicleApi(payload, key),
    expect: bookingOf,
    settle: async () =>
      listOf(await getApprovedBookingVehicleApi()).find(
        (found) => isNew(found) && isAsAsked(found, payload),
      ),
    fail: map.bookingVehicleFail,
    *onFail(failure) {
      refusedAt = refusalOnMap(failure);
      yield* loadTerms$(failure, payload);
    },
  });
  if (!booking) {
    // One without an answer may still be made, and would be made twice from there.
    if (refusedAt) yield* reopenAfterRefusal$(flow, refusedAt);
    return;
  }

  const { changes } = yield* select(({ bookings }: RootState) => bookings);
  const isChanged = changes[booking.id] !== undefined;
  if (!isChanged) yield* put(bookingChanged(booking.id, booking));
  yield* put(map.bookingVehicleSuccess(booking));
  sendBookingAnalytics(BookingAnalyticsEvents.BookingConfirmed, { bookingId: booking.id });
  // The rider has found it in the list before this late answer, and has made something else of it.
  if (isChanged) return;
  // It answers a try that got lost, and stood in the list before this one: they may have wanted a second vehicle.
  const isKnown = shown.some(({ id }) => id === booking.id);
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
  const flow = yield* select(selectFlow);
  let refusedAt: number | undefined;
  const booking = yield* write$({
    send: () => editBookingApi(payload),
    expect: bookingOf,
    settle: async () => {
      const found = await fetchBooking(bookingId);
      const codes = (found.additions ?? []).map(({ code }) => code);
      const isOver = found.state === 'CANCELED' || found.state === 'EXPIRED';
      const isSame =
        isAsAsked(found, params) &&
        listed(codes) === listed(params.additions) &&
        reasonOf(found) === reasonOf(params);
      return !isOver && isSame && found;
    },
    fail: map.editBookingFail,
    *onFail(failure) {
      refusedAt = refusalOnMap(failure);
      yield* loadTerms$(failure, params);
      // Making the same change twice does no harm.
      if (failure.kind === 'unknown') yield* reopen$(flow);
    },
  });
  if (!booking) {
    if (refusedAt) yield* reopenAfterRefusal$(flow, refusedAt);
    return;
  }
  yield* freeTimeOf$(bookingId);

  sendBookingAnalytics(BookingAnalyticsEvents.BookingEditedConfirmed);
  yield* put(bookingChanged(bookingId, booking));
  yield* put(map.editBookingSuccess(booking));
  yield* put(getBookings());
  if (yield* select(selectHasGoneOn)) {
    yield* tellSaved$('Booking.bookingResultModal.successTitleEdit', booking);
    return;
  }
  const hasActiveRide = Boolean(booking.rental);
  NavigationService.navigate('Bookings', { ...sheetOf(booking, true), hasActiveRide });
}
