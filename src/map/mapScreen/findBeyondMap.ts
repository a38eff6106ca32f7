import { listOf, recordOf } from '@/core/client/answers';
import { getAllVehiclesApi, getVehicleByIdApi } from '@/core/endpoints/map';
import type { RootState } from '@/core/store/state';
import { getCoordinates } from '@/core/utils/position';
import { isNamedBy, selectMapCenterCoordinates } from '../store/selectors';
import type { LinkedVehicle } from './operations';

/** Miles: a scanned vehicle is beside the rider. */
const BESIDE = 0.5;
/** Miles: without the rider's place, the vehicle is searched in the city on the map. */
const IN_CITY = 5;
/** A rough or recent position is enough. */
const SOON = { enableHighAccuracy: true, timeout: 3000, maximumAge: 30_000 };

async function placeOf({ vehicleId }: LinkedVehicle) {
  if (!vehicleId) return getCoordinates(SOON);
  const id = Number.parseInt(vehicleId, 10);
  const { position } = recordOf(await getVehicleByIdApi({ vehicleId: id }));
  const [longitude, latitude] = position.coordinates;
  return [latitude, longitude] as const;
}

/**
 * The free vehicle of a link, also where the map shows another place or leaves its kind out. The backend finds one
 * by its id, but none by its code.
 */
export async function findBeyondMap(state: RootState, link: LinkedVehicle) {
  const [lat, lng] = await placeOf(link);
  const region = selectMapCenterCoordinates(state);
  const query =
    lat === null
      ? { lat: region.latitude, lng: region.longitude, rad: IN_CITY }
      : { lat, lng, rad: BESIDE };
  return listOf(await getAllVehiclesApi(query)).find(isNamedBy(link));
}
