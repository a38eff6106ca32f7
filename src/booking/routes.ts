import type { RouteTable } from '@/core/navigation';
import { AddAdditions } from './screens/AddAdditions';
import { BookingFilters } from './screens/BookingFilters';
import { BookingStack } from './screens/BookingStack';
import { ChooseBookingType } from './screens/ChooseBookingType';
import { ChooseVehicleType } from './screens/ChooseVehicleType';
import { InfoSection } from './screens/InfoSection';
import { VehicleFeatures } from './screens/VehicleFeatures';

const ownHeader = { headerShown: false };
const step = { gestureEnabled: false, headerShadowVisible: false };

export const bookingRoutes = {
  BookingFilters: () => ({ component: BookingFilters, options: ownHeader }),
  BookingStack: () => ({ component: BookingStack, options: ownHeader }),
  ChooseBookingType: () => ({
    component: ChooseBookingType,
    options: { headerShadowVisible: false },
  }),
  ChooseVehicleType: () => ({ component: ChooseVehicleType, options: step }),
  VehicleFeatures: () => ({ component: VehicleFeatures, options: step }),
  AddAdditions: () => ({ component: AddAdditions, options: step }),
  InfoSection: () => ({ component: InfoSection, options: step }),
} satisfies RouteTable;
