import { useEffect } from 'react';
import type { Station } from '@/core/records/bookingFacts';
import { useSelector } from '@/core/store/hooks';
import { usePoll } from '@/core/utils/usePoll';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import { selectStationSheetHeight } from '@/map/store/selectors';
import { CHECK_PAUSE } from './gate';

const STATION_ZOOM = 12;

/** Keeps the station in view above its sheet, until the rider moves the map. */
export function useCameraOn(station: Station | undefined) {
  const { moveToLocation, mapRef, isFollowing } = useMapScreen();
  const isEnabledLocation = useSelector(({ map }) => map.isEnabledLocation);
  const [longitude, latitude] = station?.position?.coordinates ?? [];
  // biome-ignore lint/correctness/useExhaustiveDependencies: another station is followed anew
  useEffect(() => {
    isFollowing.current = true;
  }, [latitude, longitude, isFollowing]);
  const move = () => {
    if (latitude === undefined || longitude === undefined || !isFollowing.current) return;
    // A rider who has zoomed in further keeps the zoom.
    const isFarOut = (mapRef.current?.getPlacement()?.zoom ?? STATION_ZOOM) < STATION_ZOOM;
    moveToLocation(latitude, longitude, { zoom: isFarOut ? STATION_ZOOM : undefined });
  };
  // The height of the sheet is known only after the first move, which then has to be corrected.
  const sheet = useSelector(selectStationSheetHeight);
  const about = `${latitude} ${longitude} ${sheet}`;
  usePoll(move, { pause: CHECK_PAUSE, isOn: isEnabledLocation, about });
}
