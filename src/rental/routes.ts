/*
 * Maps the route names of rides, damage reports and the scanner to their screens. Each entry is a
 * function that returns the component, mostly with its options, and for some screens a `begun`
 * mark. `satisfies` checks the table against `RouteTable` yet keeps the exact route names in its
 * type, which an annotation could widen.
 */
import type { RouteTable } from '@/core/navigation';
import {
  DamageDescription,
  damageDescriptionNavigationOptions,
} from './damage/screens/DamageDescription';
import { DamageReport, damageReportNavigationOptions } from './damage/screens/DamageReport';
import {
  DamageTakePhoto,
  damageTakePhotoNavigationOptions,
} from './damage/screens/DamageTakePhoto';
import { BookingDetails, bookingDetailsNavigationOptions } from './rides/BookingDetails';
import { Bookings } from './rides/Bookings';
import { StatusScreen, statusScreenNavigationOptions } from './screens/StatusScreen';
import { Summary, summaryNavigationOptions } from './screens/Summary';
import { TakePhoto, takePhotoNavigationOptions } from './screens/TakePhoto';
import { cameraNavigationOptions, QRCamera } from './unlock/QRCamera';

export const rentalRoutes = {
  Bookings: () => ({ component: Bookings }),
  RideDetails: () => ({ component: BookingDetails, options: bookingDetailsNavigationOptions }),
  // The mark depends on the parameters: `{ bookingId: 5 }` gives 'work', and no parameters give
  // undefined. `params` is tested first because `in` throws on undefined.
  Camera: () => ({
    component: QRCamera,
    options: cameraNavigationOptions,
    // With a booking the scanner is a step of its pick-up.
    begun: (params) => (params && 'bookingId' in params ? 'work' : undefined),
  }),
  // The damage screens and `TakePhoto` carry the mark whatever their parameters are.
  DamageReport: () => ({
    component: DamageReport,
    options: damageReportNavigationOptions,
    begun: 'work',
  }),
  DamageDescription: () => ({
    component: DamageDescription,
    options: damageDescriptionNavigationOptions,
    begun: 'work',
  }),
  DamageTakePhoto: () => ({
    component: DamageTakePhoto,
    options: damageTakePhotoNavigationOptions,
    begun: 'work',
  }),
  TakePhoto: () => ({ component: TakePhoto, options: takePhotoNavigationOptions, begun: 'work' }),
  // No `begun` here or on the status screen.
  Summary: () => ({ component: Summary, options: summaryNavigationOptions }),
  Status: () => ({ component: StatusScreen, options: statusScreenNavigationOptions }),
} satisfies RouteTable;
