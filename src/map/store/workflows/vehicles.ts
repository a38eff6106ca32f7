import { all, call, put, select } from 'typed-redux-saga';
import { listOf, recordOf } from '@/core/client/answers';
import type { Asker } from '@/core/client/errorStep';
import { DEFAULT, REWARDED, STATION_BASED } from '@/core/constants';
import { getAllVehiclesApi, getVehicleByIdApi, vehiclesCategoriesApi } from '@/core/endpoints/map';
import { getRentalByIdApi } from '@/core/endpoints/rentals';
import { stationsOf } from '@/core/records/bookingFacts';
import type { Vehicle } from '@/core/records/vehicle';
import { setError } from '@/core/store/actions';
import type { RootState } from '@/core/store/state';
import { getCircleContainsOtherCircle, milesToKm } from '@/core/utils/geometry';
import { deepEqual } from '@/core/utils/values';
import { setSelectedBalance } from '@/payments/store/actions';
import { selectClosestBranchId } from '@/signin/store/selectors';
import {
  selectSelectedChargingStation,
  selectSelectedDockingStation,
} from '@/stations/store/selectors';
import { refreshRoute } from '../../refreshRoute';
import {
  availableFilterCategories,
  closeReservationExtensionModal,
  type getAllVehicles,
  getAllVehiclesFail,
  getAllVehiclesSuccess,
  getDirectionReset,
  getRewardStationsByBranchId,
  getVehiclesCategoriesFail,
  getVehiclesCategoriesSuccess,
  openSharingModal,
  type selectSharingVehicle,
  selectSharingVehicleFail,
  selectSharingVehicleSuccess,
  setLastLoadedCircleArea,
} from '../actions';
import { isActive } from '../rentals/heldRental';
import {
  selectAppMode,
  selectBranches,
  selectDueBooking,
  selectFilteredVehicleCategories,
  selectLastLoadedCircleArea,
  selectMapCenterCoordinates,
  selectRental,
  selectReservationOf,
  selectSelectedVehicle,
  selectVehicles,
} from '../selectors';
import type { Circle } from '../state';
import { getIntersectableBranches$ } from './branches';

/** Whether the last search covers the visible map. */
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

/** Keeps the record of an unchanged vehicle and an equal list, so that nothing redraws. */
function keepUnchanged(held: Vehicle[], incoming: Vehicle[]): Vehicle[] {
  // Most vehicles stand where they stood in the last answer; only the others need an index.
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

/**
 * True while a search runs, and after it has failed or was cut short because the map moved. Then the next search loads
 * the vehicles even if the last one covers the map.
 */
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
    const known = yield* select(selectVehicles);
    const free = Array.isArray(known) ? known : [];
    yield* put(getAllVehiclesSuccess(keepUnchanged(free, vehicles)));
    yield* put(setLastLoadedCircleArea({ latitude: lat, longitude: lng, rad: rad * 2 }));
    isUnfinished = false;
  } catch (error) {
    yield* put(setError({ error, action: getAllVehiclesFail }));
  }
}

export function* getVehiclesCategories$(asker?: Asker) {
  try {
    const categories = listOf(yield* call(vehiclesCategoriesApi, undefined, asker));
    yield* put(getVehiclesCategoriesSuccess(categories));
    yield* getFilterCategories$();
  } catch (error) {
    yield* put(setError({ error, action: getVehiclesCategoriesFail }));
  }
}

/** Loads the categories of the closest branch for the filter. */
export function* getFilterCategories$() {
  try {
    const branchId = yield* select(selectClosestBranchId);
    if (!branchId) return;
    const vehicleCategories = listOf(yield* call(vehiclesCategoriesApi, { branchId }));
    yield* put(availableFilterCategories({ vehicleCategories }));
  } catch (error) {
    yield* put(setError({ error, action: getVehiclesCategoriesFail }));
  }
}

/** A vehicle's details for its sheet. A reserved vehicle's come with its reservation. */
function* fetchDetails(vehicleId: number) {
  const reservation = yield* select(selectReservationOf, vehicleId);
  if (reservation) {
    return recordOf(yield* call(getRentalByIdApi, { rentalId: reservation.id })).vehicle;
  }
  return recordOf(yield* call(getVehicleByIdApi, { vehicleId }));
}

/** The place of the reserved vehicle or, in the stations' mode, where a due booking is picked up. */
function selectWaitingPlace(state: RootState) {
  const due = selectAppMode(state) === STATION_BASED && selectDueBooking(state);
  const reserved = selectRental(state)?.vehicle;
  return reserved ?? (due ? stationsOf(due, selectBranches(state)).pickUp : undefined);
}

/** Shows the route to the vehicle that waits for the rider. Rides, docks and chargers have routes of their own. */
function* showWayToReserved$() {
  const held = yield* select(selectRental);
  const isElsewhere =
    (yield* select(selectSelectedChargingStation)) || (yield* select(selectSelectedDockingStation));
  if (isActive(held) || isElsewhere) return;
  const place = yield* select(selectWaitingPlace);
  const routeEnds = yield* select(({ map }: RootState) => map.routeEnds);
  // No route is shown until the new one is loaded.
  if (routeEnds?.startLng !== place?.position?.coordinates[0]) {
    yield* put(getDirectionReset());
  }
  let isWanted = true;
  try {
    yield* call(refreshRoute, place, { isWanted: () => isWanted });
  } finally {
    isWanted = false;
  }
}

/** Selects a vehicle, or deselects it, after which the map shows what the rider holds. */
export function* selectSharingVehicle$({ payload }: ReturnType<typeof selectSharingVehicle>) {
  const vehicle = payload || {};
  try {
    // The choice of who pays was made for the last vehicle.
    const isOther = vehicle.id !== (yield* select(selectSelectedVehicle)).id;
    if (isOther) yield* put(setSelectedBalance(DEFAULT));
    // The minutes on offer were also meant for the last vehicle.
    const { isOpenReservationExtensionModal: isOffering } = yield* select(({ map }) => map);
    if (isOther && isOffering) yield* put(closeReservationExtensionModal());
    // The sheet first shows what the map's list knows.
    yield* put(selectSharingVehicleSuccess(vehicle));
    if (!vehicle.id) {
      yield* put(openSharingModal(false));
      yield* all([call(getIntersectableBranches$), call(showWayToReserved$)]);
      return;
    }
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
