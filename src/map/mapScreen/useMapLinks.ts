import { useEffect, useEffectEvent, useRef } from 'react';
import { isRefusal } from '@/core/client/answers';
import { STATION_BASED, TAVIK_ROUTE } from '@/core/constants';
import { isOn, type Link, useLink } from '@/core/navigation';
import type { Vehicle } from '@/core/records/vehicle';
import { useDispatch, useSelector, useStore } from '@/core/store/hooks';
import { tellFailure } from '@/core/store/requests';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/texts/strings';
import { checkIsOnlyTavikUser } from '@/core/utils/tavik';
import { SECOND } from '@/core/utils/time';
import { showAlert } from '@/platform/alert';
import { isAuthorized, selectCustomer } from '@/signin/store/selectors';
import {
  clearTavikDeeplinkData,
  handleTavikDeeplink,
  openBookingFlow,
  setModeApp,
} from '../store/actions';
import {
  isNamedBy,
  selectBranches,
  selectHasMode,
  selectIsRiding,
  selectSelectedVehicle,
  selectTavikDeeplinkData,
} from '../store/selectors';
import { awaitOnMap } from './awaitOnMap';
import { findBeyondMap } from './findBeyondMap';
import {
  isKeptByGates,
  isKeptByRide,
  type LinkedVehicle,
  type MapOperations,
  selectLinkedVehicle,
} from './operations';

export type ReferringLink = Pick<Link<'Map'>, 'ref' | 'vehicleId' | 'vehicleCode'>;

const hasBranches = (state: RootState) => selectBranches(state).length > 0;

const tellNotAvailable = (title: string) =>
  showAlert(strings(title), strings('Map.vehicleNotAvailableHint'));
const tellNoStation = () => tellNotAvailable('Map.stationNotAvailable');

/** The link's `ref`, if it counts for this vehicle. A link that names no vehicle counts for any. */
export function refFor(link: ReferringLink, vehicle: Partial<Vehicle>) {
  const isForAny = !link.vehicleId && !link.vehicleCode;
  return isForAny || isNamedBy(link)(vehicle) ? link.ref : undefined;
}

/**
 * Follows links that lead to the map. `hold` keeps the newest one, whose `ref` is sent with the reservation or ride.
 */
export function useMapLinks(
  { findAndOpenVehicle }: Pick<MapOperations, 'findAndOpenVehicle'>,
  hold: (link: ReferringLink) => void,
) {
  const dispatch = useDispatch();
  const store = useStore();
  /** The newest link. Older ones that still wait are dropped. */
  const newest = useRef<Link<'Map'>>(undefined);
  useEffect(
    () => () => {
      newest.current = undefined;
    },
    [],
  );

  /** Waits for what the newest link needs, and returns whether to go on. If it doesn't come, `tellLate` says so. */
  async function isFollowed(isThere: (state: RootState) => boolean, tellLate: () => void) {
    const link = newest.current;
    const waited = await awaitOnMap(store.getState, isThere);
    if (newest.current !== link) return false;
    if (waited === 'late') tellLate();
    return waited === 'there';
  }

  async function openBookingStation(branchId: string) {
    const state = store.getState();
    if (!selectHasMode(state, STATION_BASED)) {
      showAlert(strings('Map.stationNotAvailable'));
      return;
    }
    if (checkIsOnlyTavikUser(selectCustomer(state))) return;
    dispatch(setModeApp(STATION_BASED));
    // On a slow line the map opens before the branches are loaded.
    if (!(await isFollowed(hasBranches, tellNoStation))) return;
    const id = Number.parseInt(branchId, 10);
    const station = selectBranches(store.getState()).find((branch) => branch.id === id);
    if (!station) tellNoStation();
    else if (!isKeptByGates(store)) dispatch(openBookingFlow({ station }));
  }

  async function openVehicle(link: LinkedVehicle) {
    let found: Vehicle | undefined;
    let isAnswered = false;
    let isAsking = false;
    const isThere = (state: RootState) =>
      found !== undefined ||
      selectIsRiding(state) ||
      selectLinkedVehicle(state, link) !== undefined;
    async function search() {
      // On a slow line several lists at once would all come too late.
      if (isAsking || isAnswered || !isOn('Map') || isThere(store.getState())) return;
      isAsking = true;
      try {
        found = await findBeyondMap(store.getState(), link);
        // The page about the location may have opened meanwhile: then the rider's place was still unknown.
        isAnswered = isOn('Map');
      } catch (error) {
        // It isn't reported, because the map's own list may still bring the vehicle.
        isAnswered = isRefusal(error);
      }
      isAsking = false;
    }
    search();
    const searches = setInterval(search, 3 * SECOND);
    const isHere = await isFollowed(isThere, () =>
      isAnswered ? tellNotAvailable('Map.vehicleNotAvailable') : tellFailure({ error: undefined }),
    );
    clearInterval(searches);
    if (!isHere) return;
    const state = store.getState();
    if (!isKeptByRide(state, link) && !selectIsRiding(state)) findAndOpenVehicle(link, found);
  }

  const follow = (link: Link<'Map'>) => {
    const { vehicleCode, vehicleId, tavikToken, appMode, ref, initialRoute } = link;
    newest.current = link;
    if (appMode && selectHasMode(store.getState(), appMode)) dispatch(setModeApp(appMode));
    // For the link that opened the app, `LinkingService` has already done this.
    if (tavikToken && vehicleId && !initialRoute) {
      dispatch(handleTavikDeeplink({ token: tavikToken, vehicleId }));
    }
    if (vehicleCode || vehicleId || ref) hold({ ref, vehicleId, vehicleCode });
    if (vehicleCode || vehicleId) {
      const vehicle = vehicleCode ? { vehicleCode } : { vehicleId };
      openVehicle({ ...vehicle, skipsProfile: Boolean(tavikToken) });
    }
    if (link.bookingBranchId && !vehicleCode) openBookingStation(link.bookingBranchId);
  };
  useLink('Map', follow);

  // A link's `ref` counts for one reservation or ride, and only for the rider who followed it.
  const isSignedIn = useSelector(isAuthorized);
  const createdId = useSelector(({ map }) => map.createReservation.reservation.id);
  const forget = useEffectEvent(() => hold({}));
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new rental uses up the `ref`
  useEffect(() => (isSignedIn ? () => forget() : undefined), [isSignedIn, createdId]);
  // The `ref` ends when its vehicle is deselected; that of a link without a vehicle counts for the next choice.
  const isChosen = useSelector((state) => selectSelectedVehicle(state).id !== undefined);
  useEffect(() => (isChosen ? () => forget() : undefined), [isChosen]);

  // A link of the partner platform may have waited until the rider had signed in.
  const held = useSelector(selectTavikDeeplinkData);
  const hasSignedIn = useSelector(({ auth }) => auth.isSignInWithPhoneDone);
  const followHeld = useEffectEvent(follow);
  useEffect(() => {
    if (!hasSignedIn || !held.token) return;
    // As long as such a link is kept, the rider isn't asked for anything that is missing (`redirection$`).
    dispatch(clearTavikDeeplinkData());
    if (!held.vehicleId) return;
    followHeld({ deeplinkPath: TAVIK_ROUTE, tavikToken: held.token, vehicleId: held.vehicleId });
  }, [hasSignedIn, held, dispatch]);
}
