import { call, put, select } from 'typed-redux-saga';
import { LIST_LAG } from '@/core/client/reads';
import type { getAllVehiclesApi } from '@/core/endpoints/map';
import type { Vehicle } from '@/core/records/vehicle';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/texts/strings';
import { distance } from '@/core/utils/geometry';
import { showAlert } from '@/platform/alert';
import { getActiveRental$ } from '@/rental/store/workflows/activeRental';
import { isAuthorized } from '@/signin/store/selectors';
import { selectSharingVehicle } from '../actions';
import { selectAllRentals, selectIsCreating, selectSelectedVehicle } from '../selectors';

type Search = Parameters<typeof getAllVehiclesApi>[0] & { sentAt?: number };

/** While a request is on its way, the list of what the rider holds may lag behind it. */
const selectIsHeld = (state: RootState, id?: number) =>
  selectIsCreating(state) || selectAllRentals(state).some(({ vehicle }) => vehicle?.id === id);

/** Whether somebody else has the selected vehicle, which a search has not brought. Undefined while nobody can tell. */
function* isTaken$({ lat, lng, rad, categoryId, sentAt = 0 }: Search) {
  const selected = yield* select(selectSelectedVehicle);
  const { id, position } = selected;
  if (yield* select(selectIsHeld, id)) return false;
  const [longitude, latitude] = position?.coordinates ?? [];
  const isInCircle =
    longitude !== undefined &&
    latitude !== undefined &&
    distance(lat, lng, latitude, longitude) < rad;
  const isAskedFor = !categoryId || categoryId.includes(selected.categoryId ?? 0);
  if (!isInCircle || !isAskedFor) return undefined;
  // What the rider has just given back is still missing in a list that lags.
  const isLagging = ({ rental }: RootState) => sentAt < rental.letGoAt + LIST_LAG;
  if (yield* select((state) => state.map.checkingDamageReport || isLagging(state))) {
    return undefined;
  }
  // The rider may hold it by a request whose answer is still on its way.
  if ((yield* select(isAuthorized)) && !(yield* call(getActiveRental$))) return undefined;
  return !(yield* select(selectIsHeld, id)) && (yield* select(selectSelectedVehicle)).id === id;
}

/** A selected vehicle that has left the list, until it is known to whom. */
let missing: number | undefined;

/** Lets go of the selected vehicle, which was free, once a search shows that it is somebody else's by now. */
export function* dropTaken$(free: Vehicle[], found: Vehicle[], search: Search) {
  const { id } = yield* select(selectSelectedVehicle);
  const isIn = (list: Vehicle[]) => list.some((vehicle) => vehicle.id === id);
  const isMissing = Boolean(id) && !isIn(found) && (isIn(free) || missing === id);
  missing = isMissing ? id : undefined;
  if (!isMissing) return;
  const isTaken = yield* isTaken$(search);
  if (isTaken === undefined) return;
  missing = undefined;
  if (!isTaken) return;
  yield* put(selectSharingVehicle({}));
  showAlert(strings('Map.vehicleTaken'), strings('Map.vehicleTakenHint'));
}
