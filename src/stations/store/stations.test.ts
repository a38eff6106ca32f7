/*
 * Drives the docking and charging workflows through the real store against a sandbox backend, with
 * timers that the tests move by hand. A test dispatches an action, lets time pass, and reads the
 * result through the selectors or from the record of requests. The app is set up once for all
 * tests here, so the store keeps its content from one to the next: the last test takes its charger
 * from the list that the test before it loaded.
 */
import type { ChargingStation } from '@/core/records/station';
import * as map from '@/map/store/actions';
import { dismissAlerts, pass, setUpApp } from '@/testing/app';
import { createRentals } from '../../../sandbox/rentals/rentals';
import { createChargers } from '../../../sandbox/stations/chargers';
import { dockingStationsOf } from '../../../sandbox/stations/docks';
import * as docking from './actions';
import {
  selectChargingStations,
  selectDockingStations,
  selectSelectedChargingStation,
  selectSelectedDockingStation,
  selectStationCategoriesData,
} from './selectors';

const app = setUpApp();
const state = () => app.store.getState();
/**
 * `pass` moves the timers in steps of 1000, so the default gives a request two steps to be
 * answered. A delayed answer needs a longer wait.
 */
const send = async (action: { type: string }, wait = 2000) => {
  app.store.dispatch(action);
  await pass(wait);
};
/**
 * The record goes back to its last clear(). The pattern is anchored at both ends, so longer paths
 * below a vehicle don't count.
 */
const askedAbout = (service: 'core' | 'stations') =>
  app.world.record.list({ service }).filter(({ path }) => /^\/vehicles\/\d+$/.test(path));
const firstDock = () => dockingStationsOf(app.world)[0] ?? null;

test('the open sheet follows the list, keeps an equal record, and closes when its station is gone', async () => {
  // The stations were loaded at the sign-in.
  const stations = selectDockingStations(state());
  expect(stations).toHaveLength(8);
  await send(docking.setSelectedDockingStation(stations[0] ?? null));
  await send(docking.getDockingStations());
  // toBe, not toEqual: an equal answer must leave the very same array in the store.
  expect(selectDockingStations(state())).toBe(stations);
  expect(selectSelectedDockingStation(state())).toBe(stations[0]);

  await send(docking.getDockingStationsSuccess(stations.map((one) => ({ ...one, name: 'New' }))));
  expect(selectSelectedDockingStation(state())?.name).toBe('New');
  // This answer holds no list of stations. The 8 that are already there have to survive it.
  app.world.answers.arrange({ service: 'stations', path: '/stations', body: {} });
  await send(docking.getDockingStations());
  expect(selectDockingStations(state())).toHaveLength(8);
  // Without its first entry the list lacks the selected station, so the sheet has to close.
  await send(docking.getDockingStationsSuccess(stations.slice(1)));
  expect(selectSelectedDockingStation(state())).toBeNull();
});

test('the prices in a dock are loaded once for each category, and two categories can load at the same time', async () => {
  // The answer for category 11 is held back, so that the one for 14 can arrive first. The later
  // answer must be added to the prices of 14 and not replace them.
  app.world.answers.arrange({ path: '/vehicles/1001', delay: 2000 });
  app.store.dispatch(docking.getStationCategoryData({ vehicleCategoryId: 11, vehicleId: 1001 }));
  await send(docking.getStationCategoryData({ vehicleCategoryId: 14, vehicleId: 1300 }), 5000);
  // Integer keys are listed in ascending order, so this holds whichever answer came first.
  expect(Object.keys(selectStationCategoriesData(state()))).toEqual(['11', '14']);
  app.world.record.clear();
  // Another vehicle of category 14: its prices are known by now, so no request may go out, and the
  // progress flag still has to fall.
  await send(docking.getStationCategoryData({ vehicleCategoryId: 14, vehicleId: 1299 }));
  expect(askedAbout('core')).toEqual([]);
  expect(state().docking.selectedStationCategoriesData.inProgress).toBe(false);
});

test("a vehicle's home station becomes the end station of its rental; other rentals stay as they are", async () => {
  const [one, other] = (firstDock()?.connectedVehicleExternalIds ?? []).map(Number);
  for (const vehicleId of [one, other]) {
    app.world.use(createRentals).create(app.rider, { startRentalState: 'ACTIVE', vehicleId });
  }
  const endStations = () => state().map.allRentals.map(({ vehicle }) => vehicle.endStation);
  await send(map.getActiveRental());
  expect(endStations()).toEqual([firstDock()?.id, undefined]);

  app.world.answers.arrange({
    service: 'stations',
    path: '/vehicles/*',
    body: { homeStationId: 7 },
  });
  // No held rental has this vehicle, so the 7 from the answer must not turn up in any of them.
  await send(docking.getDockingStationVehicleStatus(1001));
  expect(endStations()).toEqual([firstDock()?.id, undefined]);

  // Nobody has asked: a vehicle without a home station is asked about with each list.
  const refusal = { status: 404, body: { errorCode: 'X404', userMessage: 'No such vehicle' } };
  app.world.answers.arrange({ service: 'stations', path: '/vehicles/*', ...refusal });
  await send(docking.getDockingStationVehicleStatus(1001));
  expect(dismissAlerts()).toEqual([]);

  // From here on the record shows just what the next load of the rentals causes. The end station
  // has to outlive that load without being asked for again.
  app.world.record.clear();
  await send(map.getActiveRental());
  expect(endStations()[0]).toBe(firstDock()?.id);
  expect(askedAbout('stations')).toEqual([]);
});

test("the answer about a charger's ports counts only while that charger is selected", async () => {
  // The poll splits this string into latitude and longitude, and loads nothing while either is
  // missing.
  await send(map.setPositionSuccess('48.2067034;16.3701653'));
  await send(map.getOCPIStations());
  const [one = null, other = null] = selectChargingStations(state());
  const id = one?.id ?? 0;
  // Changes the sandbox alone. The store learns of it through a request for the ports.
  app.world.use(createChargers).setStatus(id, 0, 'OUT_OF_ORDER');

  // First the sheet is closed, then another charger is opened. Both happen 1000 ms after the
  // request, while its answer takes 3000 ms and so comes too late.
  for (const next of [null, other]) {
    app.world.answers.arrange({ service: 'stations', path: '/stations/*', delay: 3000 });
    app.store.dispatch(map.selectOCPIStation(one));
    await send(map.getOCPIStationPorts({ id }), 1000);
    await send(map.selectOCPIStation(next), 5000);
    expect(selectSelectedChargingStation(state())).toBe(next);
  }
  // The counterpart: the charger stays selected, so the same answer does reach its ports.
  app.store.dispatch(map.selectOCPIStation(one));
  await send(map.getOCPIStationPorts({ id }));
  expect(selectSelectedChargingStation(state())?.ports?.[0]?.status).toBe('OUT_OF_ORDER');
});

test('the sheet of a charger that no longer exists closes, and the rider is told why', async () => {
  const charger = selectChargingStations(state())[0] as ChargingStation;
  app.store.dispatch(map.selectOCPIStation(charger));
  const gone = { status: 404, body: { errorCode: 'X404', userMessage: 'Gone' } };
  app.world.answers.arrange({ service: 'stations', path: '/stations/*', ...gone });
  app.store.dispatch(map.getOCPIStationPorts({ id: charger.id }));
  await pass(3000);
  expect(selectSelectedChargingStation(state())).toBeFalsy();
  // A single entry means that the rider is told once. The line break joins the two paragraphs of
  // the alert.
  expect(dismissAlerts()).toEqual(['Error X404\nGone']);
});
