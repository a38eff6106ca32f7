import { createAction } from '@reduxjs/toolkit';

/*
 * Actions about rides that need no request. Those that do are the map's, whose slice holds the rentals.
 */

/** The ride whose end the backend has allowed: photo and end are for this one. */
export const setEndingRental = createAction<number | null>('[RENTAL] set ending rental');

/** Returns one of several vehicles. Whether that may be here is checked at its end. */
export const checkOut = createAction<number>('[RENTAL] check out');

/** The rider wants to end this ride. */
export const endAsked = createAction<number>('[RENTAL] end asked');

/** The reservation whose minutes are on offer; null for a vehicle that is not reserved yet. */
export const setExtendingRental = createAction<number | null>('[RENTAL] set extending rental');

/** The rider wants more time for this reservation. */
export const offerMinutes = createAction<number>('[RENTAL] offer minutes');

/** Buys minutes for the vehicle whose prices are shown. */
export const buyMinutes = createAction<number>('[RENTAL] buy minutes');

/** Points. Each sheet of a ride measures itself. */
export const setRideSheetHeight = createAction<number>('[RENTAL] set ride sheet height');
