import { delay, put, select } from 'typed-redux-saga';
import { APP_STATE_ACTIVE } from '@/core/constants';
import { selectPOISettings, selectRentalSettings } from '@/core/settings/selectors';
import { device } from '@/platform/device';
import { scheduleGetBusinessRequests } from '@/profile/business/store/actions';
import { selectAppState } from '@/signin/store/selectors';
import { scheduleDockingStation } from '@/stations/store/actions';
import {
  checkVeriff,
  getAllVehicles,
  getOCPIStations,
  getPointsOfInterest,
  getRentalFor6sec,
  scheduleGetVehicle,
  setPosition,
} from '../actions';
import { selectMapCenterCoordinates } from '../selectors';
import { getPointsOfInterest$ } from './places';

const SHORTEST_VEHICLE_INTERVAL = 10_000;
const VEHICLE_INTERVAL = 30_000;
const SHORTEST_POINTS_INTERVAL = 10_000;

/** Each poller listens as "latest": starting the group again replaces them. */
export function* startDispatchEveryMinutes$() {
  yield* put(getRentalFor6sec());
  yield* put(scheduleGetVehicle());
  yield* put(getPointsOfInterest());
  yield* put(scheduleGetBusinessRequests());
  yield* put(checkVeriff());
  yield* put(getOCPIStations());
  yield* put(scheduleDockingStation());
}

/** The tenant's interval, unless it would flood the backend. */
const vehicleInterval = (setting: unknown) =>
  typeof setting === 'number' && setting >= SHORTEST_VEHICLE_INTERVAL ? setting : VEHICLE_INTERVAL;

export function* scheduleGetVehicle$() {
  const settings = yield* select(selectRentalSettings);
  const interval = vehicleInterval(settings.fetchVehiclesTimeIntervalMilliseconds);
  while (true) {
    if ((yield* select(selectAppState)) === APP_STATE_ACTIVE) {
      yield* put(getAllVehicles({ forceFetch: true }));
      if (device.os === 'android') yield* put(setPosition());
    }
    yield* delay(interval);
  }
}

export function* scheduleGetPOIs$() {
  while (true) {
    const { latitude, longitude } = yield* select(selectMapCenterCoordinates);
    const { showingRadius, maxAmount, fetchIntervalMs } = yield* select(selectPOISettings);
    if (latitude && longitude) {
      yield* getPointsOfInterest$({
        lat: latitude,
        lng: longitude,
        rad: showingRadius,
        size: maxAmount,
      });
    }
    yield* delay(fetchIntervalMs > 0 ? fetchIntervalMs : SHORTEST_POINTS_INTERVAL);
  }
}
