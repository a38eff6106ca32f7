import { useEffect, useRef } from 'react';
import type { Point } from '@/core/records/geometry';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { useMapScreen } from './MapScreenContext';

/** Moves the map when the sheet of a place hides it, also when loaded details make the sheet grow. */
export function useInSight(place: Point | undefined, sheet: number) {
  const { keepInSight } = useMapScreen();
  const bar = useBottomInset();
  // The sheet stands on the system's bar.
  const covered = sheet && sheet + bar;
  const last = useRef({ place: '', covered: 0 });
  const [longitude, latitude] = place?.coordinates ?? [];
  useEffect(() => {
    const before = last.current;
    last.current = { place: `${longitude} ${latitude}`, covered };
    if (!longitude || !latitude) return;
    const height = before.place === last.current.place ? before.covered : 0;
    if (covered > height) keepInSight([longitude, latitude], covered, height);
  }, [longitude, latitude, covered, keepInSight]);
}
