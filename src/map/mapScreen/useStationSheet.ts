import { useCallback, useEffect, useEffectEvent, useId, useState } from 'react';
import type { Point } from '@/core/records/geometry';
import { useDispatch } from '@/core/store/hooks';
import { setStationSheetHeight } from '../store/actions';
import { findWayOut } from './findWayOut';
import { useMapScreen } from './MapScreenContext';

/**
 * How the sheet of a station or another place tells its height: side buttons, pills and the camera
 * make way for it. The place that it speaks of, where given, comes into view if the sheet covers it.
 */
export function useStationSheet(place?: Point) {
  const dispatch = useDispatch();
  const { mapRef, moveToLocation } = useMapScreen();
  const id = useId();
  const [sheet, setSheet] = useState(0);
  const report = useCallback(
    (height: number) => {
      setSheet(height);
      dispatch(setStationSheetHeight({ id, height }));
    },
    [dispatch, id],
  );
  useEffect(() => () => void dispatch(setStationSheetHeight({ id, height: 0 })), [dispatch, id]);

  const [longitude, latitude] = place?.coordinates ?? [];
  const isOpen = sheet > 0;
  const uncover = useEffectEvent((toLongitude: number, toLatitude: number) => {
    const placement = mapRef.current?.getPlacement();
    const offset = placement && findWayOut(placement, toLatitude, sheet);
    if (offset) moveToLocation(toLatitude, toLongitude, true, true, placement.zoom, offset);
  });
  useEffect(() => {
    if (isOpen && longitude && latitude) uncover(longitude, latitude);
  }, [isOpen, longitude, latitude]);
  return report;
}
