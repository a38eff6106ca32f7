import { useEffect, useState } from 'react';
import { KILOMETERS_UNIT } from '@/core/constants';
import type { Point } from '@/core/records/geometry';
import { selectBooking, selectRentalSettings } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import type { RootState } from '@/core/store/state';
import { distance, milesToKm } from '@/core/utils/geometry';
import { getCoordinates } from '@/core/utils/position';
import { usePoll } from '@/core/utils/usePoll';
import { requestLocation } from '@/map/mapScreen/permission';

export const CHECK_PAUSE = 10_000;

/**
 * Tenants have tuned their setting to this rule: a thousandth of it is the limit in miles, so 500
 * reaches about 805 m. Nobody is held back whose distance is not known, or who may well be near: under a roof a
 * phone can be wrong by more than the limit.
 */
export function isTooFar(
  [latitude, longitude, accuracy = 0]: readonly [number | null, number | null, number?],
  station: Point | undefined,
  setting: number,
): boolean {
  const [stationLongitude, stationLatitude] = station?.coordinates ?? [];
  if (!latitude || !longitude || !stationLatitude || !stationLongitude) return false;
  const away = distance(latitude, longitude, stationLatitude, stationLongitude, KILOMETERS_UNIT);
  return away - accuracy / 1000 > milesToKm(setting / 1000);
}

export type Obstacle = 'location is off' | 'measuring' | 'too far';

/** What keeps the rider from checking in, if anything does. */
export function useObstacle(station: { position?: Point } | undefined): Obstacle | undefined {
  const isEnabledLocation = useSelector(({ map }) => map.isEnabledLocation);
  const { forceGPS } = useSelector(selectRentalSettings);
  const setting = useSelector(selectBooking).properties.startBookingMinimumDistance;
  const [isFar, setIsFar] = useState<boolean>();
  const isMeasured = isEnabledLocation && setting > 0;

  const checkDistance = async (isWanted: () => boolean) => {
    const isStillFar = isTooFar(await getCoordinates(), station?.position, setting);
    if (isWanted()) setIsFar(isStillFar);
  };
  usePoll(checkDistance, { pause: CHECK_PAUSE, isOn: isMeasured });
  useEffect(() => {
    if (!isMeasured) setIsFar(undefined);
  }, [isMeasured]);

  if (!isEnabledLocation) return forceGPS ? 'location is off' : undefined;
  if (!isMeasured || isFar === false) return undefined;
  return isFar ? 'too far' : 'measuring';
}

/** For a tenant that demands it of whoever checks in. */
export const askForLocation = () => requestLocation({ forceGPS: true, isEnabled: false }, true);

/** The last word before a request: true when the rider has been asked for their location instead. */
export function demandsLocation(state: RootState): boolean {
  const isMissing = selectRentalSettings(state).forceGPS && !state.map.isEnabledLocation;
  if (isMissing) askForLocation();
  return isMissing;
}
