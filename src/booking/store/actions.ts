/*
 * Defines the messages through which screens and background work change the bookings part of the
 * store. Loading follows one pattern: a request action carries the query, then a success action
 * brings the result or a fail action the error. The two type arguments of each remote set are the
 * payloads of the request and of the success. Plain actions beside them clear lists, drop errors
 * or report a change to a single booking.
 */
import { createAction } from '@reduxjs/toolkit';
import type { CategoriesQuery } from '@/core/endpoints/bookings';
import type { AvailableCategory, Booking, StationAvailability } from '@/core/records/booking';
import type { Rental, RentalAddition } from '@/core/records/rental';
import { createRemoteActions } from '@/core/store/actions';
import type { BookingFilters } from '@/map/store/state';
import type { AdditionsQuery } from './state';

/** Upcoming bookings, the next one first. */
export const [getBookings, getBookingsSuccess, getBookingsFail] = createRemoteActions<
  void,
  Booking[]
>('[BOOKINGS] get all bookings');
/** Dispatched after every successful write. Without `now`, the booking is over. */
export const bookingChanged = createAction('[BOOKINGS] changed', (id: number, now?: Booking) => ({
  payload: { id, booking: now },
}));

/**
 * Takes no payload, unlike `bookingChanged`, which concerns one booking by its id.
 */
export const clearBookings = createAction('[BOOKINGS] clear bookings');

/** The booking of the running ride. */
export const getBookingById = createAction(
  '[BOOKINGS] get booking by id',
  (bookingId?: number) => ({ payload: { bookingId } }),
);
/**
 * Unlike the sets made by `createRemoteActions`, this group is written out by hand, since its
 * request takes an optional id and wraps it in an object.
 */
export const getBookingByIdSuccess = createAction<Booking>('[BOOKINGS] get booking by id success');
export const getBookingByIdFail = createAction<unknown>('[BOOKINGS] get booking by id fail');
export const removeActiveBooking = createAction('[BOOKINGS] remove active booking');

/** The next booking with all its fields, loaded with the list. */
export const [
  getDetailedActiveBooking,
  getDetailedActiveBookingSuccess,
  getDetailedActiveBookingFail,
] = createRemoteActions<void, Booking>('[BOOKINGS] get detailed active booking');

/**
 * Loaded page by page, so the request names the page and the success brings a list of bookings.
 */
export const [getCanceledBookings, getCanceledBookingsSuccess, getCanceledBookingsFail] =
  createRemoteActions<{ page: number }, Booking[]>('[BOOKINGS] get all canceled bookings');
export const clearCanceledBookings = createAction('[BOOKINGS] clear canceled bookings');

/**
 * The success carries no payload and so does not say which booking is gone; the id travels with
 * `bookingChanged`. The request can hold a callback beside the id, so its payload is not always
 * plain data.
 */
export const [cancelBooking, cancelBookingSuccess, cancelBookingFail] = createRemoteActions<
  { bookingId: number; resetCanceledBookingsPage?: () => void },
  void
>('[BOOKINGS] cancel booking');
/**
 * The error of a cancellation lies in the store, where a later screen could still find it, so it
 * has an action for removing it.
 */
export const clearCancelBookingErrors = createAction('[BOOKINGS] cancel booking clearErrors');

export const [getRentalHistory, getRentalHistorySuccess, getRentalHistoryFail] =
  createRemoteActions<{ page: number }, Rental[]>('[BOOKINGS] get Rental History');
export const clearRentalHistory = createAction('[BOOKINGS] clear rental history');

/**
 * True disables the button and false enables it. The flag is shared, so whoever sets it to true
 * also has to set it back.
 */
export const setDisabledNextButton = createAction<boolean>('[BOOKINGS] set disabled next button');

/**
 * The offers for a place and time, as vehicle categories. Changing the query means sending the
 * request again.
 */
export const [getAvailableCategories, getAvailableCategoriesSuccess, getAvailableCategoriesFail] =
  createRemoteActions<CategoriesQuery, AvailableCategory[]>('[BOOKINGS] get available categories');

/**
 * The request takes the rider's filters and the success brings stations together with their free
 * vehicles.
 */
export const [getAvailableStations, getAvailableStationsSuccess, getAvailableStationsFail] =
  createRemoteActions<BookingFilters, StationAvailability[]>('[BOOKINGS] get available stations');
export const clearAvailableStations = createAction('[BOOKINGS] clear available stations');

/** The draft's extras. Kept apart from the general list, which is reloaded whenever the rider returns to the app. */
export const [getBookingAdditions, getBookingAdditionsSuccess, getBookingAdditionsFail] =
  createRemoteActions<AdditionsQuery, RentalAddition[]>('[BOOKINGS] get additions');
