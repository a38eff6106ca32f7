import { useEffect, useRef } from 'react';
import type { Point } from '@/core/records/geometry';
import { useMapScreen } from './MapScreenContext';

/** The map makes way for the sheet of a place that would hide it, also when what it has loaded makes it grow. */
export function useInSight(place: Point | undefined, sheet: number) {
  const { keepInSight } = useMapScreen();
  const last = useRef({ place: '', sheet: 0 });
  const [longitude, latitude] = place?.coordinates ?? [];
  useEffect(() => {
    const before = last.current;
    last.current = { place: `${longitude} ${latitude}`, sheet };
    if (!longitude || !latitude) return;
    const height = before.place === last.current.place ? before.sheet : 0;
    if (sheet > height) keepInSight([longitude, latitude], sheet, height);
  }, [longitude, latitude, sheet, keepInSight]);
}
