import { createAction } from '@reduxjs/toolkit';
import type { Point } from '@/core/records/geometry';
import type { ExtensionOption } from '../extensionOptions';

/*
 * What the rider does with vehicles is said in the map's actions, whose slice holds the rentals.
 * These only keep the app and the backend of one mind.
 */

/** A request may have worked though its answer never came. */
export const answerLost = createAction('[RENTAL] answer lost');

/** The backend lets this ride end: photo and end are for this one, whatever is held meanwhile. */
export const setEndingRental = createAction<number | null>('[RENTAL] set ending rental');

/** The rider gives back one of several vehicles: whether that may be here, the backend says at its end. */
export const checkOut = createAction<number>('[RENTAL] check out');

/** The end of this ride is on its way. The vehicle stands here. */
export const endAsked = createAction<{ rentalId: number; position?: Point }>('[RENTAL] end asked');

/** The backend has said no to the end that the rider asked for: the ride goes on. */
export const endRefused = createAction('[RENTAL] end refused');

/** Whose minutes are on offer: the rider may hold several reservations. Null for a vehicle that is not reserved yet. */
export const setExtendingRental = createAction<number | null>('[RENTAL] set extending rental');

/** The rider wants more time for this reservation. */
export const offerMinutes = createAction<number>('[RENTAL] offer minutes');

/** Minutes for the vehicle whose prices are shown, as they stand there. */
export const buyMinutes = createAction<ExtensionOption>('[RENTAL] buy minutes');

/** Points. The sheets of a ride differ by what they have to say: the one that stands measures itself. */
export const setRideSheetHeight = createAction<number>('[RENTAL] set ride sheet height');
