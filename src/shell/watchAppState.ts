import type { Store } from '@reduxjs/toolkit';
import type { RootState } from '@/core/store/state';
import { captureException } from '@/core/telemetry/errorReporter';
import { checkLanguageRestart } from '@/core/texts/language';
import { checkLocationPermission } from '@/core/utils/position';
import { getActiveRental, getAllVehicles } from '@/map/store/actions';
import { appStates } from '@/platform/appState';
import { device } from '@/platform/device';
import { launch } from '@/platform/launch';
import { isSignedIn, newUserEvent, setAppState } from '@/signin/store/actions';
import { isAuthorized } from '@/signin/store/selectors';

/**
 * The JavaScript engine learns of a new time zone only at a restart: until then hours would be shown and booked in the
 * old one.
 */
const timeZone = device.timeZone();

/** The app is in the foreground again. Anything may have changed meanwhile, even language and time zone. */
async function appActivated({ dispatch, getState }: Store<RootState>) {
  if (device.timeZone() !== timeZone) return launch.restart();
  await checkLanguageRestart().catch(captureException);
  await checkLocationPermission();
  dispatch(newUserEvent({ type: 'APP_ACTIVATE' }));
  // While signed out, a request without an answer would show a notice that nothing removes.
  if (isAuthorized(getState())) dispatch(getActiveRental());
  dispatch(getAllVehicles({ forceFetch: true }));
  const { appLoaded, isInitialIsSignedInProgress, updateAppVersion } = getState().auth;
  if (isInitialIsSignedInProgress) return;
  if (appLoaded) dispatch(isSignedIn());
  // The splash screen starts by itself, but leaves a demanded update to the rider.
  else if (updateAppVersion) dispatch(isSignedIn({ firstOpen: true }));
}

/** Returns a function that stops it. */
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
