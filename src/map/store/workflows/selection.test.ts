/*
 * Tests what the map shows while vehicles are selected, reserved and deselected, in a running app
 * with a simulated city and its rentals. The helpers dispatch the actions of a search or a choice
 * and let time pass, and the tests then read the store, the requests and the alerts. The app is
 * shared, so afterEach takes back reservations and the filter, and a test that changes the mode or
 * the booking resets them itself.
 */
import type { Booking } from '@/core/records/booking';
import type { Vehicle } from '@/core/records/vehicle';
import { checkLocationPermissionMap } from '@/core/store/actions';
import { setSelectedBalance } from '@/payments/store/actions';
import { location } from '@/platform/location';
import { dismissAlerts, pass, setUpApp } from '@/testing/app';
import { createCity } from '../../../../sandbox/city/city';
import { CENTRE } from '../../../../sandbox/city/geometry';
import { createRentals } from '../../../../sandbox/rentals/rentals';
import * as map from '../actions';

const app = setUpApp();
const LINDMERE = 3;
const fleet = () => app.world.use(createCity).vehicles;
const rentals = () => app.world.use(createRentals);
/**
 * A function, because each action may replace the state; a stored slice would show old values.
 */
const slice = () => app.store.getState().map;

/** Searches a mile around the centre, and returns the vehicles that the map then has. */
async function search(change: object = {}) {
  app.store.dispatch(map.setRegionInfo({ ...CENTRE, rad: 1, ...change }));
  // A search is recorded with twice its radius, so a repeated one would count as covered and be
  // skipped without forceFetch.
  app.store.dispatch(map.getAllVehicles({ forceFetch: true }));
  await pass(2000);
  return slice().getAllVehicles.vehicles as Vehicle[];
}

function choose(vehicle: Vehicle) {
  app.store.dispatch(map.selectSharingVehicle(vehicle));
  // selectSharingVehicle$ closes the sheet on a deselection but does not open it for a vehicle, so
  // this needs an action of its own.
  app.store.dispatch(map.openSharingModal(true));
}

/** Selects a free vehicle near the centre. */
async function chosen() {
  const [vehicle] = fleet().near(CENTRE.latitude, CENTRE.longitude, 0.5);
  if (!vehicle) throw new Error('No vehicle');
  // Fills the map's list before the choice, so that the vehicle is selected from a map that has
  // been searched.
  await search();
  choose(vehicle);
  await pass(1000);
  return vehicle;
}

afterEach(async () => {
  app.store.dispatch(map.filterVehicleCategories({ vehicleCategories: null }));
  // Cancelled at the backend first; the request for the active rental below then tells the app. In
  // the reverse order the app could still be told of the reservation.
  for (const { id } of rentals().of(app.rider, ['RESERVATION'])) rentals().cancel(app.rider, id);
  app.store.dispatch(map.getActiveRental());
  await pass(1000);
});

function locate() {
  const coords = { ...CENTRE, accuracy: 5, heading: null };
  jest.spyOn(location, 'getFix').mockResolvedValue({ coords, timestamp: 0 });
  app.store.dispatch(checkLocationPermissionMap(true));
}

test('when nothing is selected any more, the route leads to the vehicle of the due booking again', async () => {
  locate();
  // Slightly east of the rider, so that the longitude checked below cannot be the rider's own.
  const position = { type: 'Point', coordinates: [CENTRE.longitude + 0.001, CENTRE.latitude] };
  const due = { id: 5, state: 'APPROVED', branch: { id: -1, position } } as unknown as Booking;
  app.store.dispatch(map.setModeApp('STATION_BASED'));
  app.store.dispatch(map.getActivebookingVehicleSuccess(due));
  // A payload of false is treated like an empty vehicle, which is a deselection.
  app.store.dispatch(map.selectSharingVehicle(false));
  await pass(2000);
  // The route starts at the waiting vehicle. showWayToReserved$ also compares this longitude to
  // tell whether the shown route is still the right one.
  expect(slice().routeEnds?.startLng).toBe(position.coordinates[0]);
  app.store.dispatch(map.getActivebookingVehicleSuccess(''));
  app.store.dispatch(map.setModeApp('FREE_FLOATING'));
});

test('after a look at another vehicle, route, areas and payer are those of the reserved one again', async () => {
  locate();
  const { id, position, branchId } = await chosen();
  app.store.dispatch(map.createReservation({ vehicleId: id, startRentalState: 'RESERVATION' }));
  await pass(3000);

  // The search doesn't bring the reserved vehicle, but the app need not ask whether it is still the rider's.
  app.world.record.clear();
  await search();
  expect(app.world.record.list({ method: 'GET', path: '/rentals' })).toEqual([]);

  const far = fleet().near(CENTRE.latitude, CENTRE.longitude, 20);
  // Taken from another branch, so that the change of the branch, and the change back, can be seen.
  choose(far.find((each) => each.branchId === LINDMERE) as Vehicle);
  // Comes after the choice, because selecting another vehicle sets the payer back to the default.
  app.store.dispatch(setSelectedBalance('business'));
  await pass(2000);
  expect(slice().selectedVehicleBranchId).toBe(LINDMERE);

  // Deselecting closes the sheet, resets the payer and then loads the areas and the route for what
  // the rider still holds.
  app.store.dispatch(map.selectSharingVehicle({}));
  await pass(2000);
  expect(slice()).toMatchObject({
    isOpenSharingModal: false,
    selectedVehicleBranchId: branchId,
    routeEnds: { startLng: position.coordinates[0] },
    getDirection: { showDirection: true },
  });
  expect(app.store.getState().payment.selectedBalance).toBe('default');
});

test('a reservation that is answered late does not replace the vehicle that the rider has selected since', async () => {
  const { id } = await chosen();
  const other = fleet()
    .near(CENTRE.latitude, CENTRE.longitude, 0.5)
    .find((each) => each.id !== id) as Vehicle;
  // The answer needs 4 s, so the other vehicle is selected while the reservation is still on its
  // way; the 8 s below outlast it.
  app.world.answers.arrange({ method: 'POST', path: '/rentals', delay: 4000 });
  app.store.dispatch(map.createReservation({ vehicleId: id, startRentalState: 'RESERVATION' }));
  choose(other);
  await pass(8000);
  // The late reservation must still arrive among the rentals, even though the selection stays with
  // the other vehicle.
  expect(slice().allRentals).toMatchObject([{ vehicle: { id } }]);
  expect(slice().selectedSharingVehicle.id).toBe(other.id);
});

test('a vehicle that somebody else has taken stays selected, and reserving it shows the refusal of the backend', async () => {
  const vehicle = await chosen();
  const { id } = vehicle;
  // Changes only the city; the map's list still has the vehicle until the next search.
  fleet().take(id);
  app.world.answers.arrange({ path: `/vehicles/${id}`, status: 404, body: '' });
  // selectSharingVehicle$ puts the known record into the state before it asks for the details,
  // which are refused here.
  choose(vehicle);
  expect((await search()).map((vehicle) => vehicle.id)).not.toContain(id);
  // No alert may have appeared by now, so the one at the end belongs to the reservation.
  expect([slice().selectedSharingVehicle.id, dismissAlerts()]).toEqual([id, []]);
  app.store.dispatch(map.createReservation({ vehicleId: id, startRentalState: 'RESERVATION' }));
  await pass(5000);
  expect(slice().selectedSharingVehicle.id).toBe(id);
  expect(dismissAlerts()).toEqual(['Error R302\nSomebody else has just taken this vehicle.']);
});
