import type { Store } from '@reduxjs/toolkit';
import { isElsewhere } from '@/core/navigation';
import type { RootState } from '@/core/store/state';
import { captureException } from '@/core/telemetry/errorReporter';
import { checkLanguageRestart } from '@/core/texts/language';
import { checkLocationPermission } from '@/core/utils/position';
import { getActiveRental, getAllVehicles } from '@/map/store/actions';
import { selectIsMapIdle } from '@/map/store/selectors';
import { appStates } from '@/platform/appState';
import { device } from '@/platform/device';
import { launch } from '@/platform/launch';
import { isSignedIn, newUserEvent, setAppState } from '@/signin/store/actions';

/** The engine learns of another one only at a restart, and shows the old hours until then. */
const timeZone = device.timeZone();

/** Back in front of the rider: everything may have changed, language and time zone included. */
async function appActivated({ dispatch, getState }: Store<RootState>) {
  await checkLanguageRestart().catch(captureException);
  // Not out of a ride or a form: they come back once more.
  const isQuiet = selectIsMapIdle(getState()) && !isElsewhere('Map');
  if (isQuiet && device.timeZone() !== timeZone) return launch.restart();
  await checkLocationPermission();
  dispatch(newUserEvent({ type: 'APP_ACTIVATE' }));
  dispatch(getActiveRental());
  dispatch(getAllVehicles({ forceFetch: true }));
  const { appLoaded, isInitialIsSignedInProgress, updateAppVersion } = getState().auth;
  if (isInitialIsSignedInProgress) return;
  if (appLoaded) dispatch(isSignedIn());
  // The splash screen begins by itself once it can, but leaves a demanded update to the rider.
  else if (updateAppVersion) dispatch(isSignedIn({ firstOpen: true }));
}

/** Returns the way to stop. */
export function watchAppState(store: Store<RootState>): () => void {
  let previous = appStates.current();
  return appStates.subscribe((next) => {
    if (previous !== 'active' && next === 'active') appActivated(store).catch(captureException);
    if (previous !== 'background' && next === 'background') {
      store.dispatch(newUserEvent({ type: 'APP_INACTIVATE' }));
    }
    store.dispatch(setAppState(next));
    previous = next;
  });
}
