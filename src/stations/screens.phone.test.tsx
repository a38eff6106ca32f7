/*
 * Renders single screens with a prepared store, presses what the rider would press, and checks
 * what leaves the screen: a navigation, a dialled link, a dispatched action or a chosen vehicle.
 * The spies on links and navigation are shared by the tests, which compare whole lists of calls,
 * so the calls are cleared before each one.
 */
import { screen } from '@testing-library/react-native';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import type { Rental } from '@/core/records/rental';
import type { ChargingStation, DockingStation } from '@/core/records/station';
import type { Vehicle, VehicleCategory } from '@/core/records/vehicle';
import {
  getActiveRentalSuccess,
  getEndRentalRequirements,
  selectOCPIStation,
} from '@/map/store/actions';
import { links } from '@/platform/links';
import { press } from '@/testing/press';
import { show } from '@/testing/show';
import { freshState } from '@/testing/state';
import { BookingChargingProcess } from './charging/BookingChargingProcess';
import { OCPIStationModal } from './charging/OCPIStationModal';
import { DockedCategories } from './docking/DockedCategories';
import * as docked from './docking/vehicles';
import { setSelectedDockingStation } from './store/actions';

const open = jest.spyOn(links, 'open').mockResolvedValue();
const navigate = jest.spyOn(NavigationService, 'navigate').mockImplementation();
// Forgets the calls but keeps the stubs, so nothing is really opened or navigated to in later
// tests.
beforeEach(() => jest.clearAllMocks());

test('"End Rental" ends the ride whose vehicle was plugged in', async () => {
  const params = { state: 'finish', rentalId: 2 };
  const props = { route: { params } } as ScreenProps<'BookingChargingProcess'>;
  // Both rides are active, so taking simply the first one would end ride 1 instead of 2.
  const rentals = [1, 2].map((id) => ({ id, state: 'ACTIVE' }) as Rental);
  const store = await show(<BookingChargingProcess {...props} />, {
    actions: [getActiveRentalSuccess(rentals)],
  });
  // Spied on only after the screen is shown, which leaves out the actions of its setup.
  const dispatch = jest.spyOn(store, 'dispatch');
  await press('End Rental');
  expect(navigate.mock.calls).toEqual([['Map']]);
  const checks = dispatch.mock.calls
    .map(([action]) => action)
    .filter(getEndRentalRequirements.match);
  expect(checks.map(({ payload }) => payload.rentalId)).toEqual([2]);
});

test("a charger's number is dialled without what a number can't hold; a port needs no plug", async () => {
  const station: ChargingStation = {
    id: 701,
    name: 'Quay',
    position: { coordinates: [16.37, 48.2] },
    phoneNumber: '+43 1 555;x=0170',
    totalPortCount: 2,
    availablePortCount: 0,
    ports: [
      { status: 'OUT_OF_ORDER', connectors: [] },
      { status: 'OCCUPIED', connectors: [] },
    ],
  };
  await show(<OCPIStationModal />, { actions: [selectOCPIStation(station)] });
  // Available ports come first, then the total.
  expect(screen.getByText('0/2')).toBeTruthy();
  await press('Show more');
  expect(screen.getByText('Occupied')).toBeTruthy();
  await press('Show less');
  // The first port stays visible when the list is folded up again.
  expect(screen.getByText('Out of order')).toBeTruthy();
  await press(/^\+43/);
  // The spaces, the semicolon, the "x" and the "=" are gone; the plus and the digits remain.
  expect(open.mock.calls).toEqual([['tel:+4315550170']]);
});

test('a kind of vehicle in a dock opens its own best one, not that of another kind', async () => {
  const kind = (id: number, name: string) => ({ id, appProperties: { name } }) as VehicleCategory;
  const categories = [kind(1, 'Bike'), kind(2, 'Scooter')];
  const state = freshState();
  // Without manual selection, a press on a kind has to pick the vehicle itself.
  state.auth.settings.dockingStations.manualVehicleSelection = false;
  state.map.vehiclesCategories.categories = categories;
  // The scooter has more charge than the bike, 90 against 40, so choosing the best of the whole
  // dock would give 12.
  state.map.getAllVehicles.vehicles = [
    { id: 11, categoryId: 1, stateOfCharge: 40 } as Vehicle,
    { id: 12, categoryId: 2, stateOfCharge: 90 } as Vehicle,
  ];
  // The dock lists its vehicles by strings, while the vehicles have numeric ids.
  const dock = { id: 801, connectedVehicleExternalIds: ['11', '12'] } as DockingStation;
  const choose = jest.spyOn(docked, 'chooseVehicle').mockImplementation();
  await show(<DockedCategories categories={categories} />, {
    state,
    actions: [setSelectedDockingStation(dock)],
  });
  await press(/^Bike/);
  // The second argument of the call is the chosen vehicle.
  expect(choose.mock.calls.map(([, { id }]) => id)).toEqual([11]);
});
