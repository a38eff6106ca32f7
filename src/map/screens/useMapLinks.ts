import { useEffect } from 'react';
import { FREE_FLOATING, STATION_BASED } from '@/core/constants';
import { useDispatch, useSelector } from '@/core/store/hooks';
import {
  clearTavikDeeplinkData,
  handleTavikDeeplink,
  setLinkedModeApp,
  setModeApp,
} from '../store/actions';
import { selectTavikDeeplinkData } from '../store/selectors';
import { selectVehicleList } from '../view/selectors';
import type { MapOperations } from './operations';

/** What links ask of the map. A key without a value arrives as true. */
export interface MapParams {
  vehicleCode?: string;
  vehicleId?: string;
  /** Comes with `vehicleId`, from the partner platform. */
  tavikToken?: string;
  appMode?: string;
  /** Goes out again with the reservation or ride of the linked vehicle. */
  ref?: string;
  /** The link opened the app, so no start check is under way any more. */
  initialRoute?: true;
}

/** Follows the links that lead to the map, and forgets each once it is done. */
export function useMapLinks(
  params: MapParams,
  setParams: (changes: Partial<MapParams>) => void,
  { findAndOpenVehicle }: Pick<MapOperations, 'findAndOpenVehicle'>,
) {
  const dispatch = useDispatch();
  const { vehicleCode, vehicleId, tavikToken, appMode, initialRoute } = params;

  useEffect(() => {
    if (!appMode) return;
    if (appMode === FREE_FLOATING || appMode === STATION_BASED) {
      dispatch(initialRoute ? setModeApp(appMode) : setLinkedModeApp(appMode));
    }
    setParams({ appMode: undefined, initialRoute: undefined });
  }, [appMode, initialRoute, dispatch, setParams]);

  useEffect(() => {
    // The link that opened the app has been handed on already.
    if (!tavikToken || !vehicleId || initialRoute) return;
    dispatch(handleTavikDeeplink({ token: tavikToken, vehicleId }));
  }, [tavikToken, vehicleId, initialRoute, dispatch]);

  // The vehicle may arrive later than the link.
  const vehicles = useSelector(selectVehicleList);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each new list is another chance
  useEffect(() => {
    if (!vehicleCode && !vehicleId) return;
    const linked = vehicleCode ? { vehicleCode } : { vehicleId };
    if (!findAndOpenVehicle({ ...linked, skipsProfile: Boolean(tavikToken) })) return;
    setParams({
      vehicleCode: undefined,
      vehicleId: undefined,
      tavikToken: undefined,
      initialRoute: undefined,
    });
  }, [vehicleCode, vehicleId, tavikToken, vehicles, findAndOpenVehicle, setParams]);

  // A partner link that had to wait for the rider to sign in goes on as if it had come now.
  const held = useSelector(selectTavikDeeplinkData);
  const hasSignedIn = useSelector(({ auth }) => auth.isSignInWithPhoneDone);
  useEffect(() => {
    if (!hasSignedIn || !held.token || !held.vehicleId) return;
    setParams({ tavikToken: held.token, vehicleId: held.vehicleId, initialRoute: undefined });
    dispatch(clearTavikDeeplinkData());
  }, [hasSignedIn, held, dispatch, setParams]);
}
