import { createAction } from '@reduxjs/toolkit';

/*
 * Actions about rides that send no request themselves. Those that do are in `map`, whose slice holds the rentals.
 */

/** The ride whose end the backend has allowed: photo and end are for this one. */
export const setEndingRental = createAction<number | null>('[RENTAL] set ending rental');

/** Ends one of several rentals, without a check before it: the backend refuses the end where it is not allowed. */
export const checkOut = createAction<number>('[RENTAL] check out');

/** The rider wants to end this ride. */
export const endAsked = createAction<number>('[RENTAL] end asked');

/** The reservation whose minutes are on offer; null for a vehicle that is not reserved yet. */
export const setExtendingRental = createAction<number | null>('[RENTAL] set extending rental');

/** The rider wants more time for this reservation. */
export const offerMinutes = createAction<number>('[RENTAL] offer minutes');

/** Buys minutes for the vehicle whose prices are shown. */
export const buyMinutes = createAction<number>('[RENTAL] buy minutes');

/** In points. The sheets whose height varies measure themselves. */
export const setRideSheetHeight = createAction<number>('[RENTAL] set ride sheet height');
