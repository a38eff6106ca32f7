import { NavigationService } from '@/core/navigation';
import { store } from '@/core/store/access';
import { checkLocationPermission, locationRationale } from '@/core/utils/position';
import { device } from '@/platform/device';
import { location } from '@/platform/location';
import { setStatePermission } from '@/signin/store/actions';
import { setPosition } from '../store/actions';

/** Asks for the location. After an answer, the system may not show its question again. */
export async function askForPermission(): Promise<boolean> {
  await location.requestPermission(locationRationale());
  const isGranted = await checkLocationPermission();
  // Chargers and stations are loaded around the rider's position, which was not known when the app started.
  if (isGranted) store.dispatch(setPosition());
  return isGranted;
}

/** Opens the page that explains the permission and leads to the settings. */
export function openLocationPermission() {
  store.dispatch(
    setStatePermission({ headerTitle: 'PermissionManagement.headerLocation', type: 'location' }),
  );
  NavigationService.navigate('PermissionManagement');
}

let hasBrowserAsked = false;

/** Asks for the permission where needed. `prompt`: the rider has pressed something that needs it. */
export async function requestLocation(
  { forceGPS, isEnabled }: { forceGPS: boolean; isEnabled: boolean },
  prompt: boolean,
): Promise<void> {
  if (isEnabled) return;
  if (device.os === 'android' && location.asksAtStart) {
    openLocationPermission();
    if (forceGPS) await askForPermission();
    return;
  }
  // In a browser, the app asks once by itself, when the map opens; later only when the rider presses something.
  if (!prompt && (device.os === 'ios' || hasBrowserAsked)) return;
  hasBrowserAsked = true;
  const isGranted = await askForPermission();
  // After a refusal the page leads to the settings.
  if (prompt && !isGranted) openLocationPermission();
}
