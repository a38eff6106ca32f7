/*
 * Maps the names of the booking screens to their components and header options. The entries are
 * functions, so a screen's import is read when its route is asked for and not while the table is
 * built.
 */
import type { RouteTable } from '@/core/navigation';
import { AddAdditions } from './screens/AddAdditions';
import { BookingFilters } from './screens/BookingFilters';
import { BookingStack } from './screens/BookingStack';
import { ChooseBookingType } from './screens/ChooseBookingType';
import { ChooseVehicleType } from './screens/ChooseVehicleType';
import { InfoSection } from './screens/InfoSection';
import { VehicleFeatures } from './screens/VehicleFeatures';

const ownHeader = { headerShown: false };
/**
 * Turns off the swipe back for the steps that use it; their header stays, without its shadow.
 */
const step = { gestureEnabled: false, headerShadowVisible: false };

export const bookingRoutes = {
  BookingFilters: () => ({ component: BookingFilters, options: ownHeader }),
  BookingStack: () => ({ component: BookingStack, options: ownHeader }),
  // Keeps the swipe back, unlike the steps below.
  ChooseBookingType: () => ({
    component: ChooseBookingType,
    options: { headerShadowVisible: false },
    begun: 'work',
  }),
  ChooseVehicleType: () => ({ component: ChooseVehicleType, options: step, begun: 'work' }),
  VehicleFeatures: () => ({ component: VehicleFeatures, options: step, begun: 'work' }),
  AddAdditions: () => ({ component: AddAdditions, options: step, begun: 'work' }),
  InfoSection: () => ({ component: InfoSection, options: step, begun: 'work' }),
} satisfies RouteTable;
