import { useEffect, useEffectEvent, useRef } from 'react';
import { STATION_BASED, TAVIK_ROUTE } from '@/core/constants';
import { isOn, type Link, useLink } from '@/core/navigation';
import type { Vehicle } from '@/core/records/vehicle';
import { useDispatch, useSelector, useStore } from '@/core/store/hooks';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/texts/strings';
import { selectIsCustomerAwaited } from '@/core/utils/profile';
import { checkIsOnlyTavikUser } from '@/core/utils/tavik';
import { showAlert } from '@/platform/alert';
import { isAuthorized, selectCustomer } from '@/signin/store/selectors';
import {
  clearTavikDeeplinkData,
  handleTavikDeeplink,
  openBookingFlow,
  setModeApp,
} from '../store/actions';
import {
  begunIn,
  isNamedBy,
  selectBranches,
  selectHasMode,
  selectIsRiding,
  selectTavikDeeplinkData,
} from '../store/selectors';
import { awaitOnMap } from './awaitOnMap';
import { awaitVehicle } from './awaitVehicle';
import {
  isKeptByGates,
  isKeptByRide,
  type LinkedVehicle,
  type MapOperations,
  selectOwnVehicle,
} from './operations';

export type ReferringLink = Pick<Link<'Map'>, 'ref' | 'vehicleId' | 'vehicleCode'>;

const hasBranches = (state: RootState) => selectBranches(state).length > 0;

/** A link without a vehicle speaks for whichever the rider chooses. */
export function refFor(link: ReferringLink, vehicle: Partial<Vehicle>) {
  const isForAny = !link.vehicleId && !link.vehicleCode;
  return isForAny || isNamedBy(link)(vehicle) ? link.ref : undefined;
}

/**
 * Follows the links that lead to the map. `hold` keeps the latest that may have brought a `ref`, which
 * goes out again with the reservation or ride.
 */
export function useMapLinks(
  { findAndOpenVehicle }: Pick<MapOperations, 'findAndOpenVehicle'>,
  hold: (link: ReferringLink) => void,
) {
  const dispatch = useDispatch();
  const store = useStore();
  const stopWaiting = useRef<() => void>(undefined);
  useEffect(() => () => stopWaiting.current?.(), []);

  function openBookingStation(branchId: string) {
    const state = store.getState();
    const refuse = (hint?: string) => showAlert(strings('Map.stationNotAvailable'), hint);
    if (!selectHasMode(state, STATION_BASED)) return refuse();
    if (checkIsOnlyTavikUser(selectCustomer(state))) return;
    dispatch(setModeApp(STATION_BASED));
    const refuseThis = () => refuse(strings('Map.vehicleNotAvailableHint'));
    // On a thin line the map opens before the branches have come.
    if (!hasBranches(state)) {
      stopWaiting.current?.();
      stopWaiting.current = awaitOnMap(store, hasBranches, {
        goOn: () => openBookingStation(branchId),
        givenUp() {
          const isIdle = isOn('Map') && !begunIn(store.getState()).some(Boolean);
          if (isIdle) refuseThis();
        },
      }).stop;
      return;
    }
    const station = selectBranches(state).find(({ id }) => id === Number.parseInt(branchId, 10));
    if (!station) return refuseThis();
    if (!isKeptByGates(store)) dispatch(openBookingFlow({ station }));
  }

  function openVehicle(vehicle: LinkedVehicle, found?: Vehicle) {
    const state = store.getState();
    stopWaiting.current?.();
    if (isKeptByRide(state, vehicle) || selectIsRiding(state)) return;
    const isOwn = selectOwnVehicle(state, vehicle) !== undefined;
    if ((isOwn || !selectIsCustomerAwaited(state)) && findAndOpenVehicle(vehicle, found)) return;
    stopWaiting.current = awaitVehicle(store, vehicle, {
      goOn: (found) => openVehicle(vehicle, found),
      givenUp() {
        hold({});
        showAlert(strings('Map.vehicleNotAvailable'), strings('Map.vehicleNotAvailableHint'));
      },
    });
  }

  const follow = (link: Link<'Map'>) => {
    const { vehicleCode, vehicleId, tavikToken, appMode, ref, initialRoute } = link;
    if (appMode && selectHasMode(store.getState(), appMode)) dispatch(setModeApp(appMode));
    // The link that opened the app has been handed on already.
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

  // A link speaks for one reservation or ride, and only for the rider who followed it.
  const isSignedIn = useSelector(isAuthorized);
  const createdId = useSelector(({ map }) => map.createReservation.reservation.id);
  const forget = useEffectEvent(() => hold({}));
  // biome-ignore lint/correctness/useExhaustiveDependencies: a new rental ends it, too
  useEffect(() => (isSignedIn ? () => forget() : undefined), [isSignedIn, createdId]);

  // A partner link that had to wait for the rider to sign in goes on as if it had come now.
  const held = useSelector(selectTavikDeeplinkData);
  const hasSignedIn = useSelector(({ auth }) => auth.isSignInWithPhoneDone);
  const followHeld = useEffectEvent(follow);
  useEffect(() => {
    if (!hasSignedIn || !held.token) return;
    // Held on, it would keep every gate open.
    dispatch(clearTavikDeeplinkData());
    if (!held.vehicleId) return;
    followHeld({ deeplinkPath: TAVIK_ROUTE, tavikToken: held.token, vehicleId: held.vehicleId });
  }, [hasSignedIn, held, dispatch]);
}
