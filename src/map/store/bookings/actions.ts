/*
 * Declares the actions that carry a station booking from its first step to saving, along with the
 * map's mode, the booking filters and the choice of a return station. The draft is built up in the
 * slice by small changes, while saving it is a remote operation with a request, a success and a
 * failure.
 */
import { createAction } from '@reduxjs/toolkit';
import type { Booking, BookingRequest } from '@/core/records/booking';
import type { Branch } from '@/core/records/branch';
import type { Coordinates } from '@/core/records/geometry';
import { createRemoteActions } from '@/core/store/actions';
import type { BookingData, BookingFilters, BookingFlow } from './state';

export const setModeApp = createAction<string>('[MAP] set mode app');
/** Begins a booking, with nothing of an earlier one. */
export const openBookingFlow = createAction<BookingFlow>('[MAP] open booking flow');
/** Changes the station of the open booking. */
export const openBookingDialog = createAction<Partial<Branch>>('[MAP] open booking dialog');
export const closeBookingDialog = createAction('[MAP] close booking dialog');
export const setBookingState = createAction<string>('[MAP] set booking state');
/**
 * Merged into the draft: fields left out keep their values, so one that should be emptied must be
 * passed.
 */
export const setBookingData = createAction<Partial<BookingData>>('[MAP] set booking data');
export const [bookingVehicle, bookingVehicleSuccess, bookingVehicleFail] = createRemoteActions<
  BookingRequest,
  Booking
>('[MAP] booking vehicle');
export const [editBooking, editBookingSuccess, editBookingFail] = createRemoteActions<
  { params: BookingRequest; bookingId: number },
  Booking
>('[MAP] edit booking');
/**
 * Replaces the filters as a whole, so the payload needs all its parts, even the unchanged ones.
 */
export const setBookingFilters = createAction<BookingFilters>('[MAP] set booking filters');
export const clearBookingFilters = createAction('[MAP] clear booking filters');
export const setClearBookingFiltersModalOpen = createAction<boolean>(
  '[MAP] set clear booking filters modal open',
);
/**
 * A pair of nulls means that there is no pin.
 */
export const setCustomLocationCoords = createAction<Coordinates | [null, null]>(
  '[MAP] set custom location coords',
);
/**
 * The payload is the station where the ride starts; `chooseEndStation` brings the other one.
 */
export const openChooseEndStation = createAction<Partial<Branch>>('[MAP] open choose end station');
export const closeChooseEndStation = createAction('[MAP] close choose end station');
export const chooseEndStation = createAction<Partial<Branch>>('[MAP] choose end station');
