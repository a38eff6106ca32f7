import type { Store } from '@reduxjs/toolkit';
import { currentScreen, isElsewhere } from '@/core/navigation';
import type { RootState } from '@/core/store/state';
import { captureException } from '@/core/telemetry/errorReporter';
import { checkLanguageRestart } from '@/core/texts/language';
import { strings } from '@/core/texts/strings';
import { checkLocationPermission } from '@/core/utils/position';
import { SECOND } from '@/core/utils/time';
import { getActiveRental, getAllVehicles } from '@/map/store/actions';
import { selectIsMapIdle } from '@/map/store/selectors';
import { askAlert, hasAlert } from '@/platform/alert';
import { appStates } from '@/platform/appState';
import { device } from '@/platform/device';
import { launch } from '@/platform/launch';
import { isSignedIn, newUserEvent, setAppState } from '@/signin/store/actions';
import { isAuthorized, selectInitialRoute, selectIsInFront } from '@/signin/store/selectors';
import { LinkingService } from './links/linkingService';

/** The engine learns of another one only at a restart, and shows the old hours until then. */
const timeZone = device.timeZone();

/** Nothing is lost by a restart: no ride, no form, no link that leads to one, and no word to the rider. */
const isQuiet = (state: RootState) =>
  selectIsInFront(state) &&
  selectIsMapIdle(state) &&
  !isElsewhere('Map') &&
  !hasAlert() &&
  !selectInitialRoute(state) &&
  !LinkingService.isFollowing();

/** The hours are those of the place left behind: they would be booked, or the booked ones missed. */
const showsHours = (state: RootState) =>
  selectIsInFront(state) &&
  (state.map.openBookingDialog || currentScreen() === 'Bookings') &&
  !hasAlert();

/** Returns the way to stop. */
function watchTimeZone({ getState }: Store<RootState>) {
  const watch = setInterval(() => {
    const mayRestart = isQuiet(getState());
    if (!mayRestart && !showsHours(getState())) return;
    if (device.timeZone() === timeZone) return;
    clearInterval(watch);
    if (mayRestart) launch.restart();
    else
      askAlert(strings('Alert.timeZoneTitle'), strings('Alert.timeZoneDescription'), [
        { text: strings('Alert.ok'), answer: true },
      ]).then(() => launch.restart());
  }, SECOND);
  return () => clearInterval(watch);
}

/** Back in front of the rider: everything may have changed, the language included. */
async function appActivated({ dispatch, getState }: Store<RootState>) {
  await checkLanguageRestart().catch(captureException);
  await checkLocationPermission();
  dispatch(newUserEvent({ type: 'APP_ACTIVATE' }));
  // Its silence is told by a sheet that only a signed-in rider's next answer takes away.
  if (isAuthorized(getState())) dispatch(getActiveRental());
  dispatch(getAllVehicles({ forceFetch: true }));
  const { appLoaded, isInitialIsSignedInProgress, updateAppVersion } = getState().auth;
  if (isInitialIsSignedInProgress) return;
  if (appLoaded) dispatch(isSignedIn());
  // The splash screen begins by itself once it can, but leaves a demanded update to the rider.
  else if (updateAppVersion) dispatch(isSignedIn({ firstOpen: true }));
}

/** Returns the way to stop. */
export function watchAppState(store: Store<RootState>): () => void {
  const stopTimeZone = watchTimeZone(store);
  let previous = appStates.current();
  const stopAppStates = appStates.subscribe((next) => {
    if (previous !== 'active' && next === 'active') appActivated(store).catch(captureException);
    if (previous !== 'background' && next === 'background') {
      store.dispatch(newUserEvent({ type: 'APP_INACTIVATE' }));
    }
    store.dispatch(setAppState(next));
    previous = next;
  });
  return () => {
    stopTimeZone();
    stopAppStates();
  };
}
