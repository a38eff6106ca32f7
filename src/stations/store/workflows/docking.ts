import { call, put, select } from 'typed-redux-saga';
import { listOf, recordOf } from '@/core/client/answers';
import { getVehicleByIdApi } from '@/core/endpoints/map';
import {
  getDockingStationsApi,
  getDockingStationsVehicleStatusApi,
} from '@/core/endpoints/stations';
import type { Rental } from '@/core/records/rental';
import { setError } from '@/core/store/actions';
import { poll$ } from '@/core/store/poll';
import { getActiveRentalSuccess } from '@/map/store/actions';
import { withRental } from '@/map/store/rentals/heldRental';
import { selectAllRentals, selectDisplayDockingStations } from '@/map/store/selectors';
import { isAuthorized } from '@/signin/store/selectors';
import * as actions from '../actions';
import { selectStationCategoriesData } from '../selectors';

const POLL_PAUSE = 15_000;

export function* getDockingStations$() {
  try {
    yield* put(actions.getDockingStationsSuccess(listOf(yield* call(getDockingStationsApi))));
  } catch (error) {
    yield* put(setError({ error, action: actions.getDockingStationsFail }));
  }
}

/** Loads the docking stations if the tenant shows them. */
export function* getShownDockingStations$() {
  if (yield* select(selectDisplayDockingStations)) yield* getDockingStations$();
}

/** Also polls if the tenant shows no docks, because the map leaves out the vehicles that stand in them. */
export const scheduleDockingStations$ = () =>
  poll$({
    pause: POLL_PAUSE,
    when: isAuthorized,
    round: () => put(actions.getDockingStations()),
  });

/** A new rental doesn't say where it has to end, so this loads the home station of its vehicle. */
export function* askForHomeStation$(rental: Pick<Partial<Rental>, 'vehicle'> | undefined) {
  const { id, endStation } = rental?.vehicle ?? {};
  if (id && !endStation && (yield* select(selectDisplayDockingStations))) {
    yield* put(actions.getDockingStationVehicleStatus(id));
  }
}

/** The ride of a docked vehicle ends at its home station. */
export function* getDockingStationVehicleStatus$({
  payload: vehicleId,
}: ReturnType<typeof actions.getDockingStationVehicleStatus>) {
  if (!vehicleId) return;
  try {
    const status = recordOf(yield* call(getDockingStationsVehicleStatusApi, vehicleId));
    const endStation = status.homeStationId;
    // Read after the answer: the rider may have another vehicle by now.
    const rentals = yield* select(selectAllRentals);
    const asked = rentals.find(({ vehicle }) => vehicle?.id === vehicleId);
    if (!asked || asked.vehicle.endStation === endStation) return;
    const homed = { ...asked, vehicle: { ...asked.vehicle, endStation } };
    yield* put(getActiveRentalSuccess(withRental(rentals, homed)));
  } catch (error) {
    yield* put(setError({ error, action: actions.getDockingStationVehicleStatusFail }));
  }
}

export function* getStationCategoryData$({
  payload: { vehicleCategoryId, vehicleId },
}: ReturnType<typeof actions.getStationCategoryData>) {
  try {
    if ((yield* select(selectStationCategoriesData))[vehicleCategoryId]) {
      yield* put(actions.getStationCategoryDataDone());
      return;
    }
    const { pricing, currency } = recordOf(yield* call(getVehicleByIdApi, { vehicleId }));
    // Other categories may have been loaded meanwhile.
    const held = yield* select(selectStationCategoriesData);
    const entry = vehicleCategoryId ? { [vehicleCategoryId]: { pricing, currency } } : {};
    yield* put(actions.getStationCategoryDataSuccess({ ...held, ...entry }));
  } catch (error) {
    yield* put(setError({ error, action: actions.getStationCategoryDataFail }));
  }
}
