import { createAction } from '@reduxjs/toolkit';

/*
 * What the rider does with vehicles is said in the map's actions, whose slice holds the rentals.
 * These only keep the app and the backend of one mind.
 */

/** The backend lets this ride end: photo and end are for this one, whatever is held meanwhile. */
export const setEndingRental = createAction<number | null>('[RENTAL] set ending rental');

/** The rider gives back one of several vehicles: whether that may be here, the backend says at its end. */
export const checkOut = createAction<number>('[RENTAL] check out');

/** The rider has asked for the end of this ride. */
export const endAsked = createAction<number>('[RENTAL] end asked');

/** Whose minutes are on offer: the rider may hold several reservations. Null for a vehicle that is not reserved yet. */
export const setExtendingRental = createAction<number | null>('[RENTAL] set extending rental');

/** The rider wants more time for this reservation. */
export const offerMinutes = createAction<number>('[RENTAL] offer minutes');

/** So many minutes for the vehicle whose prices are shown. */
export const buyMinutes = createAction<number>('[RENTAL] buy minutes');

/** Points. The sheets of a ride differ by what they have to say: the one that stands measures itself. */
export const setRideSheetHeight = createAction<number>('[RENTAL] set ride sheet height');
