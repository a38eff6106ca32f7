import { Activity, useEffect, useInsertionEffect, useState } from 'react';
import type { Vehicle } from '@/core/records/vehicle';
import { useStore } from '@/core/store/hooks';
import { SECOND } from '@/core/utils/time';
import { selectVehicleList } from '@/map/store/selectors';
import { SharingModal } from '@/rental/sheets/SharingModal';

/** The map has shown its vehicles by then. */
const BEGIN = 2 * SECOND;

/**
 * Draws a vehicle's sheet once, out of sight and while the phone has nothing else to do: the first tap on a
 * vehicle then finds all code loaded. Nothing of it runs: a hidden part asks for nothing.
 */
export function SheetAhead() {
  const { getState } = useStore();
  const [vehicle, setVehicle] = useState<Vehicle>();
  useEffect(() => {
    const timer = setTimeout(() => setVehicle(selectVehicleList(getState())[0]), BEGIN);
    return () => clearTimeout(timer);
  }, [getState]);
  if (!vehicle) return null;
  return (
    <Activity mode="hidden">
      <SharingModal ahead={vehicle} />
      <Drawn onDrawn={setVehicle} />
    </Activity>
  );
}

/** Of all effects, a hidden part has these alone. They come when it stands, and may not change it themselves. */
function Drawn({ onDrawn }: { onDrawn: (none: undefined) => void }) {
  useInsertionEffect(() => {
    Promise.resolve(undefined).then(onDrawn);
  }, [onDrawn]);
  return null;
}
