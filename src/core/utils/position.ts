import { buildValues } from '@/platform/buildValues';
import { device } from '@/platform/device';
import { links } from '@/platform/links';
import { location } from '@/platform/location';
import type { Fix, FixOptions } from '@/platform/location/types';
import { PROFILE_FOOT_WALKING } from '../constants';
import type { Point } from '../records/geometry';
import { store } from '../store/access';
import { checkLocationPermissionMap, getDirection } from '../store/actions';
import { strings } from '../texts/strings';

/** The usual options when the app itself asks for a position. */
const FIX_OPTIONS: FixOptions = {
  enableHighAccuracy: true,
  timeout: 20_000,
  maximumAge: 1000,
};

/** Fails with the location service's error. */
export const getPosition = (options = FIX_OPTIONS): Promise<Fix> => location.getFix(options);

/** Never asks the rider for permission. Also tells the map the result. */
export async function checkLocationPermission(): Promise<boolean> {
  const isGranted = await location.hasPermission().catch(() => false);
  store.dispatch(checkLocationPermissionMap(isGranted));
  return isGranted;
}

/** Latitude, longitude, and by how many metres they may be off. */
export async function getCoordinates(
  options?: FixOptions,
): Promise<[number, number, number] | [null, null]> {
  try {
    if (!(await checkLocationPermission())) return [null, null];
    const { coords } = await getPosition(options);
    return [coords.latitude, coords.longitude, coords.accuracy ?? 0];
  } catch {
    return [null, null];
  }
}

/** Asks for the way from the target to the rider, if both positions are known. */
export async function getDirectionAndDistance(
  target: { position?: Point } | undefined,
  riderFix?: Pick<Fix, 'coords'>,
  profile: string = PROFILE_FOOT_WALKING,
): Promise<void> {
  if (!store.getState().map.isEnabledLocation) return;
  const fix = riderFix ?? (await getPosition().catch(() => undefined));
  const start = target?.position?.coordinates;
  if (!fix || !start) return;
  const [startLng, startLat] = start;
  const { longitude: endLng, latitude: endLat } = fix.coords;
  store.dispatch(getDirection({ startLat, startLng, endLat, endLng, profile }));
}

/** Opens the phone's navigation app with the way to this place. */
export function getMapDirections(position: Partial<Point> | undefined): void {
  if (!position?.coordinates || position.coordinates.length < 2) return;
  const [longitude, latitude] = position.coordinates;
  const place = `${latitude},${longitude}`;
  const url =
    device.os === 'ios'
      ? `${buildValues.MAPS_SERVICE_URL}/maps?f=d&daddr=${place}&sspn=0.2,0.1&nav=1`
      : `google.navigation:q=${place}&mode=l`;
  links.open(url).catch(() => undefined);
}

/** Why the app asks for the rider's location. */
export const locationRationale = () => ({
  title: strings('Map.locationPermissionTitle'),
  message: strings('Map.locationPermissionMessage'),
  buttonNeutral: strings('Map.askMeLater'),
  buttonNegative: strings('Map.cancel'),
  buttonPositive: strings('Map.ok'),
});
