/*
 * Folds the booking actions into one slice of the store: the upcoming bookings, the active
 * booking, cancellation, past rentals, and what is on offer. Most requests follow one path: the
 * request action marks its part as in progress, and the success or fail action stores the result
 * or the errors and ends the progress. Three functions register the cases on one shared builder,
 * each for its own parts of the state. The cases write to the state directly, which is allowed
 * because createReducer hands them an Immer draft.
 */
import { type ActionReducerMapBuilder, createReducer } from '@reduxjs/toolkit';
import type { Failure } from '@/core/client/transport';
import type { BookingState } from '@/core/records/booking';
import { logoutUser } from '@/core/store/actions';
import { begin, fail, idle, idleWith } from '@/core/store/operation';
import * as actions from './actions';
import { type BookingsState, byStart, initialState } from './state';

/**
 * Applied only when a single booking changes. A full load is stored as it arrives, without this
 * check.
 */
const COMING: BookingState[] = ['APPROVED', 'BOOKED', 'DELIVERED'];

type Cases = ActionReducerMapBuilder<BookingsState>;

/** Bookings, and their cancellation. */
function foldBookings(cases: Cases) {
  cases
    .addCase(actions.getBookings, (state) => {
      state.getBookings.inProgressBookings = true;
    })
    .addCase(actions.getBookingsSuccess, (state, { payload }) => {
      // A load replaces the whole list and drops earlier errors, whereas a failed load below keeps
      // the bookings that were there.
      state.getBookings = { bookings: payload, errors: {}, inProgressBookings: false };
    })
    .addCase(actions.getBookingsFail, (state, { payload }) => {
      Object.assign(state.getBookings, { errors: payload, inProgressBookings: false });
    })
    .addCase(actions.clearBookings, (state) => {
      state.getBookings.bookings = [];
    })
    .addCase(actions.bookingChanged, ({ getBookings: list }, { payload: { id, booking } }) => {
      // Keyed by id, so a known booking is replaced at its place and a new one goes to the end.
      // With bookings 1 and 2, a change to 1 still gives 1, 2 before sorting.
      const bookings = new Map(list.bookings.map((each) => [each.id, each]));
      // A change without a booking, or with one in a state outside COMING, takes the id off the
      // list. For an id that isn't listed, the delete does nothing.
      if (booking && COMING.includes(booking.state)) bookings.set(id, booking);
      else bookings.delete(id);
      // A changed start time can move a booking, so the list is sorted again after each change.
      // The sort is stable: bookings that compare as equal keep their order from the map.
      list.bookings = [...bookings.values()].sort(byStart);
    });

  cases
    .addCase(actions.getBookingById, (state) => {
      state.activeRentalBooking.inProgressActiveBooking = true;
    })
    .addCase(actions.getBookingByIdSuccess, (state, { payload }) => {
      state.activeRentalBooking = { booking: payload, errors: {}, inProgressActiveBooking: false };
    })
    .addCase(actions.getBookingByIdFail, (state, { payload }) => {
      Object.assign(state.activeRentalBooking, { errors: payload, inProgressActiveBooking: false });
    })
    .addCase(actions.removeActiveBooking, (state) => {
      // Calling initialState again gives a fresh object, so errors and the progress flag are reset
      // along with the booking.
      state.activeRentalBooking = initialState().activeRentalBooking;
    });

  cases
    .addCase(actions.getDetailedActiveBooking, begin('detailedActiveBooking'))
    .addCase(actions.getDetailedActiveBookingSuccess, (state, { payload }) => {
      state.detailedActiveBooking = idleWith({ booking: payload });
    })
    .addCase(actions.getDetailedActiveBookingFail, fail('detailedActiveBooking'));

  cases
    .addCase(actions.cancelBooking, (state) => {
      state.cancelBooking.inProgressCancelBooking = true;
    })
    .addCase(actions.cancelBookingSuccess, (state) => {
      state.cancelBooking.inProgressCancelBooking = false;
    })
    .addCase(actions.cancelBookingFail, (state, { payload }) => {
      state.cancelBooking = {
        errors: payload as Failure | undefined,
        inProgressCancelBooking: false,
      };
    })
    .addCase(actions.clearCancelBookingErrors, (state) => {
      state.cancelBooking = initialState().cancelBooking;
    });
}

/** The two lists that load page by page. */
function foldHistory(cases: Cases) {
  cases
    .addCase(actions.getCanceledBookings, (state) => {
      state.getCanceledBookings.inProgressCanceledBookings = true;
    })
    .addCase(actions.getCanceledBookingsSuccess, ({ getCanceledBookings: list }, { payload }) => {
      // Each page is added to the end as it came, without a check for duplicates. The list has to
      // be cleared before loading starts over at the first page.
      list.canceledBookings.push(...payload);
      Object.assign(list, { errors: {}, inProgressCanceledBookings: false });
    })
    .addCase(actions.getCanceledBookingsFail, ({ getCanceledBookings: list }, { payload }) => {
      Object.assign(list, { errors: payload, inProgressCanceledBookings: false });
    })
    .addCase(actions.clearCanceledBookings, (state) => {
      state.getCanceledBookings = initialState().getCanceledBookings;
    });

  cases
    .addCase(actions.getRentalHistory, begin('getRentals'))
    .addCase(actions.getRentalHistorySuccess, ({ getRentals: list }, { payload }) => {
      list.rentals.push(...payload);
      Object.assign(list, idle());
    })
    .addCase(actions.getRentalHistoryFail, fail('getRentals'))
    .addCase(actions.clearRentalHistory, (state) => {
      // Only the rentals are emptied here; clearing the canceled bookings resets their errors and
      // progress too.
      state.getRentals.rentals = [];
    });
}

/** Offers, extras and the stations that match the filters. */
function foldOffers(cases: Cases) {
  cases
    .addCase(actions.setDisabledNextButton, (state, { payload }) => {
      state.disabledButton = payload;
    })
    .addCase(actions.getAvailableCategories, (state) => {
      // The earlier categories stay available during a new request, but isCurrent tells that they
      // belong to the previous one until the success case sets it again.
      Object.assign(state.availableCategories, { inProgress: true, isCurrent: false });
    })
    .addCase(actions.getAvailableCategoriesSuccess, (state, { payload: categories }) => {
      state.availableCategories = { categories, errors: {}, inProgress: false, isCurrent: true };
    })
    .addCase(actions.getAvailableCategoriesFail, fail('availableCategories'));

  cases
    .addCase(actions.getAvailableStations, begin('availableStations'))
    .addCase(actions.getAvailableStationsSuccess, (state, { payload }) => {
      state.availableStations = idleWith({ stations: payload });
    })
    .addCase(actions.getAvailableStationsFail, fail('availableStations'))
    .addCase(actions.clearAvailableStations, (state) => {
      state.availableStations.stations = [];
    });

  cases
    .addCase(actions.getBookingAdditions, (state, { payload }) => {
      // The query is kept beside its result, because selectOfferedAdditions returns the extras
      // only while this query equals the draft's vehicle and times. The old extras are dropped at
      // once.
      state.bookingAdditions = { query: payload, additions: null, inProgress: true };
    })
    .addCase(actions.getBookingAdditionsSuccess, (state, { payload }) => {
      Object.assign(state.bookingAdditions, { additions: payload, inProgress: false });
    })
    .addCase(actions.getBookingAdditionsFail, (state) => {
      // The extras remain null from the request, so after a failure they still count as not
      // loaded.
      state.bookingAdditions.inProgress = false;
    });
}

export const bookingsReducer = createReducer(initialState, (builder) => {
  foldBookings(builder);
  foldHistory(builder);
  foldOffers(builder);
  // Logging out replaces the whole slice, so no bookings of one user are left for the next.
  builder.addCase(logoutUser, initialState);
});
