import { NavigationService } from '@/core/navigation';
import { store } from '@/core/store/access';
import { checkLocationPermission, locationRationale } from '@/core/utils/position';
import { device } from '@/platform/device';
import { location } from '@/platform/location';
import { setStatePermission } from '@/signin/store/actions';
import { setPosition } from '../store/actions';

async function request() {
  await location.requestPermission(locationRationale());
  // The start found no position, and chargers and stations are looked for around it.
  if (await checkLocationPermission()) store.dispatch(setPosition());
}

/** The page that says why the app needs to know where the rider is, and opens the system's settings. */
export function openLocationPermission() {
  store.dispatch(
    setStatePermission({ headerTitle: 'PermissionManagement.headerLocation', type: 'location' }),
  );
  NavigationService.navigate('PermissionManagement');
}

let hasBrowserAsked = false;

/** Sees to the permission; `prompt` when the rider has asked to be found. */
export async function requestLocation(
  { forceGPS, isEnabled }: { forceGPS: boolean; isEnabled: boolean },
  prompt: boolean,
): Promise<void> {
  if (isEnabled) return;
  if (device.os === 'ios') {
    if (prompt) await request();
    return;
  }
  if (!location.asksAtStart) {
    // A browser asks here for the first time, over the map; later only when the rider wants it.
    if (hasBrowserAsked && !prompt) return;
    hasBrowserAsked = true;
    await request();
    return;
  }
  openLocationPermission();
  if (forceGPS) await request();
}
