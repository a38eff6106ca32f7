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
 * A thousandth of the tenant's setting is the limit in miles: 500 is about 805 m. An unknown distance counts as near,
 * and so does one within the error of the phone's position.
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

type Obstacle = 'location is off' | 'measuring' | 'too far';

/** The reason why the rider can't check in yet, if any. */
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

/** For tenants who demand the location for a check-in. */
export const askForLocation = () => requestLocation({ forceGPS: true, isEnabled: false }, true);

/** Called right before the request. Returns true if the rider had to be asked for their location instead. */
export function demandsLocation(state: RootState): boolean {
  const isMissing = selectRentalSettings(state).forceGPS && !state.map.isEnabledLocation;
  if (isMissing) askForLocation();
  return isMissing;
}
