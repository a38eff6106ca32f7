/*
 * Names the events of the booking flow and hands them to the app's general analytics. The type of
 * the names is derived from the table, so the compiler rejects an event that is not listed there,
 * and accepts a new entry without further changes.
 */
import { sendEvent } from '@/core/telemetry/analytics';

/** All events of the analytics service, four of which are never sent. */
export const BookingAnalyticsEvents = {
  BookingInterfaceOpens: 'booking_interface_opens',
  PickUpLocationSelected: 'pickup_location_selected',
  ReturnLocationSelected: 'return_location_selected',
  PickUpDatePicked: 'pickup_date_picked',
  ReturnDatePicked: 'return_date_picked',
  PickUpTimeSelected: 'pickup_time_selected',
  ReturnTimeSelected: 'return_time_selected',
  AvailableVehiclesShown: 'available_vehicles_shown',
  VehicleSelected: 'vehicle_selected',
  DescriptionViewed: 'description_viewed',
  VehicleConfirmed: 'vehicle_confirmed',
  Addition: 'addition',
  BookingConfirmed: 'booking_confirmed',
  BookingCancelled: 'booking_cancelled',
  BookingCancelledNotPossible: 'booking_cancelled_not_possible',
  BookingCancelledReason: 'booking_cancelled_reason',
  BookingEdited: 'booking_edited',
  BookingEditedConfirmed: 'booking_edited_confirmed',
  BookingExtended: 'booking_extended',
  BookingExtendedConfirmed: 'booking_extended_confirmed',
  BookingInterfaceCloses: 'booking_interface_closes',
} as const;

/**
 * A union of the values, such as 'addition' or 'booking_edited', not of the keys. It depends on
 * `as const`: without it, the values would widen to string and each text would pass.
 */
export type BookingEvent = (typeof BookingAnalyticsEvents)[keyof typeof BookingAnalyticsEvents];

/** Never fails, so callers need not wait for it. */
export const sendBookingAnalytics = (
  name: BookingEvent,
  parameters?: Record<string, string | number | undefined>,
) => sendEvent(name, parameters);
