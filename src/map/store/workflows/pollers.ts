import { fork, put, select } from 'typed-redux-saga';
import { selectPOISettings, selectRentalSettings } from '@/core/settings/selectors';
import { poll$ } from '@/core/store/poll';
import { selectIsInFront } from '@/signin/store/selectors';
import { getAllVehicles, setPosition } from '../actions';
import { selectBranches, selectCategories, selectMapCenterCoordinates } from '../selectors';
import { getBranch$ } from './branches';
import { getPointsOfInterest$ } from './places';
import { getVehiclesCategories$ } from './vehicles';

const SHORTEST_VEHICLE_INTERVAL = 10_000;
const VEHICLE_INTERVAL = 30_000;
const SHORTEST_POINTS_INTERVAL = 10_000;

/** The tenant's interval, or the usual one if the tenant's is too short for the backend. */
const vehicleInterval = (setting: number) =>
  setting >= SHORTEST_VEHICLE_INTERVAL ? setting : VEHICLE_INTERVAL;

export function* scheduleGetVehicle$() {
  const settings = yield* select(selectRentalSettings);
  yield* poll$({
    pause: vehicleInterval(settings.fetchVehiclesTimeIntervalMilliseconds),
    when: selectIsInFront,
    *round() {
      yield* put(getAllVehicles({ forceFetch: true }));
      // Whether a ride may end here depends on the rider's place.
      yield* put(setPosition());
      // Without categories the map shows no vehicles, without branches no stations and zones. As "app": a lasting refusal
      // would be an alert with every poll. Forked, because the next round must not wait for a silent answer.
      if ((yield* select(selectCategories)).length === 0)
        yield* fork(() => getVehiclesCategories$('app'));
      if ((yield* select(selectBranches)).length === 0) yield* fork(() => getBranch$('app'));
    },
  });
}

export const scheduleGetPOIs$ = () =>
  poll$({
    pause(state) {
      const { fetchIntervalMs } = selectPOISettings(state);
      return fetchIntervalMs > 0 ? fetchIntervalMs : SHORTEST_POINTS_INTERVAL;
    },
    *round() {
      const { latitude: lat, longitude: lng } = yield* select(selectMapCenterCoordinates);
      const { showingRadius: rad, maxAmount: size } = yield* select(selectPOISettings);
      if (lat && lng) yield* getPointsOfInterest$({ lat, lng, rad, size });
    },
  });
