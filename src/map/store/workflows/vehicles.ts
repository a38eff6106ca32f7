import { call, put, select } from 'typed-redux-saga';
import { listOf, recordOf } from '@/core/client/answers';
import { REWARDED } from '@/core/constants';
import { getAllVehiclesApi, getVehicleByIdApi, vehiclesCategoriesApi } from '@/core/endpoints/map';
import { getRentalByIdApi } from '@/core/endpoints/rentals';
import type { Vehicle } from '@/core/records/vehicle';
import { setError } from '@/core/store/actions';
import { getCircleContainsOtherCircle, milesToKm } from '@/core/utils/geometry';
import { deepEqual } from '@/core/utils/values';
import { selectReservationOf } from '@/rental/store/selectors';
import { selectClosestBranch } from '@/signin/store/selectors';
import {
  availableFilterCategories,
  type getAllVehicles,
  getAllVehiclesFail,
  getAllVehiclesSuccess,
  getRewardStationsByBranchId,
  getVehiclesCategoriesFail,
  getVehiclesCategoriesSuccess,
  type selectSharingVehicle,
  selectSharingVehicleFail,
  selectSharingVehicleSuccess,
  setLastLoadedCircleArea,
} from '../actions';
import {
  selectFilteredVehicleCategories,
  selectLastLoadedCircleArea,
  selectMapCenterCoordinates,
  selectRental,
  selectVehicles,
} from '../selectors';
import type { Circle } from '../state';
import { getIntersectableBranches$ } from './branches';

/** The visible map lies inside what the last search covers. */
export function isCovered(loaded: Circle, region: Circle): boolean {
  return (
    region.rad <= 2 * loaded.rad &&
    getCircleContainsOtherCircle(
      loaded.latitude,
      loaded.longitude,
      region.latitude,
      region.longitude,
      milesToKm(loaded.rad),
      milesToKm(region.rad),
    )
  );
}

/** Vehicles that did not change keep their record, an equal list keeps the held one: nothing redraws. */
function keepUnchanged(held: Vehicle[], incoming: Vehicle[]): Vehicle[] {
  // Most stand where they stood in the last answer; only the others need an index.
  let known: Map<number, Vehicle> | undefined;
  const byId = (id: number) => {
    known ??= new Map(held.map((vehicle) => [vehicle.id, vehicle]));
    return known.get(id);
  };
  let isEqual = incoming.length === held.length;
  const list = incoming.map((vehicle, place) => {
    const current = held[place]?.id === vehicle.id ? held[place] : byId(vehicle.id);
    const kept = current && deepEqual(current, vehicle) ? current : vehicle;
    isEqual &&= kept === held[place];
    return kept;
  });
  return isEqual ? held : list;
}

/** Set while a search runs, and after one that failed or that a pan has cut short: the next must bring its vehicles. */
let isUnfinished = false;

export function* getAllVehicles$(action?: ReturnType<typeof getAllVehicles>) {
  try {
    const region = yield* select(selectMapCenterCoordinates);
    if (region.rad === 0) return;
    const loaded = yield* select(selectLastLoadedCircleArea);
    if (!action?.payload?.forceFetch && !isUnfinished && isCovered(loaded, region)) return;
    isUnfinished = true;

    const { latitude: lat, longitude: lng, rad } = region;
    const categoryId = yield* select(selectFilteredVehicleCategories);
    const query = { lat, lng, rad, ...(categoryId?.length ? { categoryId } : {}) };
    const vehicles = listOf(yield* call(getAllVehiclesApi, query));
    const held = yield* select(selectVehicles);
    yield* put(
      getAllVehiclesSuccess(Array.isArray(held) ? keepUnchanged(held, vehicles) : vehicles),
    );
    yield* put(setLastLoadedCircleArea({ latitude: lat, longitude: lng, rad: rad * 2 }));
    isUnfinished = false;
  } catch (error) {
    yield* put(setError({ error, action: getAllVehiclesFail }));
  }
}

export function* getVehiclesCategories$() {
  try {
    yield* put(getVehiclesCategoriesSuccess(listOf(yield* call(vehiclesCategoriesApi))));
    const branch = yield* select(selectClosestBranch);
    const branchId = branch ? branch.id : null;
    if (!branchId) return;
    const vehicleCategories = listOf(yield* call(vehiclesCategoriesApi, { branchId }));
    yield* put(availableFilterCategories({ vehicleCategories }));
  } catch (error) {
    yield* put(setError({ error, action: getVehiclesCategoriesFail }));
  }
}

/** The details as the sheet needs them; those of a reserved vehicle stand in its reservation. */
function* fetchDetails(vehicleId: number) {
  const reservation = yield* select(selectReservationOf, vehicleId);
  if (reservation) {
    return recordOf(yield* call(getRentalByIdApi, { rentalId: reservation.id })).vehicle;
  }
  return recordOf(yield* call(getVehicleByIdApi, { vehicleId }));
}

export function* selectSharingVehicle$({ payload }: ReturnType<typeof selectSharingVehicle>) {
  const vehicle = payload || {};
  try {
    if (!vehicle.id) {
      yield* put(selectSharingVehicleSuccess({}));
      yield* getIntersectableBranches$();
      return;
    }
    // The sheet shows at once what the map knows.
    yield* put(selectSharingVehicleSuccess(vehicle));
    const { benefit, benefits = [] } = vehicle;
    const details = yield* fetchDetails(vehicle.id);
    yield* put(selectSharingVehicleSuccess({ ...details, benefit, benefits }));

    const holdsVehicle = (yield* select(selectRental)) !== undefined;
    if (details.rewardStationIds?.length && benefits.includes(REWARDED) && !holdsVehicle) {
      yield* put(
        getRewardStationsByBranchId({
          branchId: details.branchId,
          vehicleId: details.id,
          stations: details.rewardStationIds,
        }),
      );
    }
    yield* getIntersectableBranches$();
  } catch (error) {
    yield* put(setError({ error, action: selectSharingVehicleFail }));
  }
}
