import { NavigationService } from '@/core/navigation';
import { store } from '@/core/store/access';
import { checkLocationPermission, locationRationale } from '@/core/utils/position';
import { device } from '@/platform/device';
import { location } from '@/platform/location';
import { setStatePermission } from '@/signin/store/actions';
import { setPosition } from '../store/actions';

/** The system's own question. It asks only once. */
export async function askForPermission(): Promise<boolean> {
  await location.requestPermission(locationRationale());
  const isGranted = await checkLocationPermission();
  // The start found no position, and chargers and stations are looked for around it.
  if (isGranted) store.dispatch(setPosition());
  return isGranted;
}

/** The page that says why the app needs to know where the rider is, and opens the system's settings. */
export function openLocationPermission() {
  store.dispatch(
    setStatePermission({ headerTitle: 'PermissionManagement.headerLocation', type: 'location' }),
  );
  NavigationService.navigate('PermissionManagement');
}

let hasBrowserAsked = false;

/** Sees to the permission; `prompt` when the rider has pressed something that needs it. */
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
  // A browser asks here for the first time, over the map; later only when the rider wants it.
  if (!prompt && (device.os === 'ios' || hasBrowserAsked)) return;
  hasBrowserAsked = true;
  const isGranted = await askForPermission();
  // Later presses lead to where the rider can change their mind.
  if (prompt && !isGranted) openLocationPermission();
}
