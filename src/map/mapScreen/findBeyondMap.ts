import { listOf, recordOf } from '@/core/client/answers';
import { getAllVehiclesApi, getVehicleByIdApi } from '@/core/endpoints/map';
import type { RootState } from '@/core/store/state';
import { getCoordinates } from '@/core/utils/position';
import { isNamedBy, selectMapCenterCoordinates } from '../store/selectors';
import type { LinkedVehicle } from './operations';

/** Miles to search: the rider stands beside a scanned vehicle, but not beside one that their radar has found. */
const IN_CITY = 5;
/** The search doesn't wait long for the rider's position; a recent one is good enough. */
const SOON = { enableHighAccuracy: true, timeout: 3000, maximumAge: 30_000 };

async function placeOf({ vehicleId }: LinkedVehicle) {
  if (!vehicleId) return getCoordinates(SOON);
  const id = Number.parseInt(vehicleId, 10);
  const { position } = recordOf(await getVehicleByIdApi({ vehicleId: id }));
  const [longitude, latitude] = position.coordinates;
  return [latitude, longitude] as const;
}

/**
 * Finds the free vehicle that a link names, even if the map shows another place or the filter hides its type. The
 * backend can look up a vehicle by its id, but not by its code.
 */
export async function findBeyondMap(state: RootState, link: LinkedVehicle) {
  const [lat, lng] = await placeOf(link);
  const region = selectMapCenterCoordinates(state);
  const query = { lat: lat ?? region.latitude, lng: lng ?? region.longitude, rad: IN_CITY };
  return listOf(await getAllVehiclesApi(query)).find(isNamedBy(link));
}
