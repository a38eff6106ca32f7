/*
 * Declares the actions that follow a due booking until it is a ride, for one vehicle or a group,
 * and those of the sheet and notice around it.
 */
import { createAction } from '@reduxjs/toolkit';
import type { Booking } from '@/core/records/booking';
import { createRemoteActions } from '@/core/store/actions';

/**
 * A success without a booking is a normal answer: it means that none is due.
 */
export const [
  getActivebookingVehicle,
  getActivebookingVehicleSuccess,
  getActivebookingVehicleFail,
] = createRemoteActions<void, Booking | '' | undefined>('[MAP] get active booking vehicle');
/** The due booking has become a ride. */
export const clearActiveBooking = createAction('[MAP] clear active booking');
export const [pickUpVehicle, pickUpVehicleSuccess, pickUpVehicleFail] = createRemoteActions<
  { bookingId: number; multipleBookings?: boolean; remainingBookings?: number[] },
  Booking
>('[MAP] pick up vehicle');
/** One booking of a group has become a ride. */
export const groupPickUpSuccess = createAction<Booking>('[MAP] pick up vehicle of group success');
/**
 * A height of zero or less removes the sheet's entry.
 */
export const setStationSheetHeight = createAction<{ id: string; height: number }>(
  '[MAP] set station sheet height',
);
/**
 * Lasts until the bookings are loaded again, which resets the flag.
 */
export const closeUpcomingNotice = createAction('[MAP] close upcoming booking notice');
export const setPickUpVehicleInProgress = createAction('[MAP] pick up vehicle in progress');
export const clearPickupErrors = createAction('[MAP] pick up vehicle clear errors');
export const [getPickUpVehicle, getPickUpVehicleSuccess, getPickUpVehicleFail] =
  createRemoteActions<{ bookingId: number }, void>('[MAP] get pick up vehicle');
/**
 * Wraps the bare list: [4, 7] becomes the payload { multipleBookings: [4, 7] }.
 */
export const multipleVehiclesPickUps = createAction(
  '[MAP] multiple vehicles pickups',
  (multipleBookings: number[]) => ({ payload: { multipleBookings } }),
);
