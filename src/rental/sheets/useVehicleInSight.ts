import { useEffect, useEffectEvent, useRef } from 'react';
import type { Vehicle } from '@/core/records/vehicle';
import { findWayOut } from '@/map/mapScreen/findWayOut';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';

/** The camera's own move to the vehicle is over by then. */
const AT_REST = 1000;

/**
 * A vehicle's price and what its rider lacks come after its sheet has opened, and make it grow: over
 * the vehicle itself, unless the map makes way. Where the rider has moved on, the view stays.
 */
export function useVehicleInSight({ id, position }: Partial<Vehicle>, sheet: number) {
  const { mapRef, moveToLocation } = useMapScreen();
  const last = useRef<{ id?: number; sheet: number }>({ sheet });

  const keepInSight = useEffectEvent(() => {
    const placement = mapRef.current?.getPlacement();
    const [longitude, latitude] = position?.coordinates ?? [];
    const before = last.current.sheet;
    last.current = { id, sheet };
    if (!placement || longitude === undefined || latitude === undefined) return;
    const isHiddenBy = (height: number) => findWayOut(placement, latitude, height) !== undefined;
    if (isHiddenBy(sheet) && !isHiddenBy(before)) moveToLocation(latitude, longitude);
  });

  useEffect(() => {
    if (last.current.id !== id) {
      last.current = { id, sheet };
      return undefined;
    }
    if (id === undefined || sheet <= last.current.sheet) return undefined;
    const timer = setTimeout(keepInSight, AT_REST);
    return () => clearTimeout(timer);
  }, [id, sheet]);
}
