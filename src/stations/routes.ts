/*
 * Maps route names to the component and header options of the screens for charging, docking and
 * picking up. Each entry is a function, so its component and options are read when the navigator
 * asks for the route and not while the modules still load.
 */
import type { RouteTable } from '@/core/navigation';
import {
  BookingChargingProcess,
  bookingChargingProcessNavigationOptions,
} from './charging/BookingChargingProcess';
import {
  BookingChargingScreens,
  bookingChargingScreensNavigationOptions,
} from './charging/BookingChargingScreens';
import {
  DockingStationVehicleList,
  dockingStationVehicleListScreenOptions,
} from './docking/DockingStationVehicleList';
import { FaceTouchId, faceTouchIdNavigationOptions } from './pickUp/FaceTouchId';
import {
  BookingDeposit,
  BookingUnplugCharger,
  bookingDepositNavigationOptions,
  bookingUnplugChargerNavigationOptions,
} from './pickUp/noticeScreens';

/**
 * `satisfies` checks the table against RouteTable but keeps its exact keys, so the names of these
 * routes stay known to the type checker.
 */
export const stationsRoutes = {
  FaceTouchId: () => ({
    component: FaceTouchId,
    options: faceTouchIdNavigationOptions,
    begun: 'work',
  }),
  BookingDeposit: () => ({
    component: BookingDeposit,
    options: bookingDepositNavigationOptions,
    begun: 'work',
  }),
  BookingUnplugCharger: () => ({
    component: BookingUnplugCharger,
    options: bookingUnplugChargerNavigationOptions,
    begun: 'work',
  }),
  BookingChargingProcess: () => ({
    component: BookingChargingProcess,
    options: bookingChargingProcessNavigationOptions,
    begun: 'work',
  }),
  BookingChargingScreens: () => ({
    component: BookingChargingScreens,
    options: bookingChargingScreensNavigationOptions,
    begun: 'work',
  }),
  // The one entry without `begun`.
  DockingStationVehicleList: () => ({
    component: DockingStationVehicleList,
    options: dockingStationVehicleListScreenOptions,
  }),
} satisfies RouteTable;
