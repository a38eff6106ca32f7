import { Activity, useEffect, useState } from 'react';
import type { Vehicle } from '@/core/records/vehicle';
import { useStore } from '@/core/store/hooks';
import { SECOND } from '@/core/utils/time';
import { selectVehicleList } from '@/map/store/selectors';
import { SharingModal } from '@/rental/sheets/SharingModal';

/** The map has shown its vehicles by then. */
const BEGIN = 2 * SECOND;
/** Long enough for a slow phone, which gets to it last of all. */
const END = 10 * SECOND;

/**
 * Draws a vehicle's sheet out of sight while the phone has nothing else to do: the first tap on a vehicle then
 * finds all code loaded. Nothing of it runs: a hidden part has no effects, and asks for nothing.
 */
export function SheetAhead() {
  const { getState } = useStore();
  const [vehicle, setVehicle] = useState<Vehicle>();
  useEffect(() => {
    const timers = [
      setTimeout(() => setVehicle(selectVehicleList(getState())[0]), BEGIN),
      setTimeout(setVehicle, END, undefined),
    ];
    return () => timers.forEach(clearTimeout);
  }, [getState]);
  if (!vehicle) return null;
  return (
    <Activity mode="hidden">
      <SharingModal ahead={vehicle} />
    </Activity>
  );
}
