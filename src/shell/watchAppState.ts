import type { Store } from '@reduxjs/toolkit';
import type { RootState } from '@/core/store/state';
import { captureException } from '@/core/telemetry/errorReporter';
import { checkLanguageRestart } from '@/core/texts/language';
import { checkLocationPermission } from '@/core/utils/position';
import { getActiveRental, getAllVehicles } from '@/map/store/actions';
import { appStates } from '@/platform/appState';
import { isSignedIn, newUserEvent, setAppState } from '@/signin/store/actions';

/** Back in front of the rider: everything may have changed, the language included. */
async function appActivated({ dispatch, getState }: Store<RootState>) {
  await checkLanguageRestart().catch(captureException);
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
