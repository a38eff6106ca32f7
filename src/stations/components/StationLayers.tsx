/*
 * Picks the station pins that the map draws, by the app mode in the store. It is memoised and
 * takes no props, so a render of its parent alone doesn't render it again; its own hooks do.
 */
import { memo } from 'react';
import { FREE_FLOATING } from '@/core/constants';
import { useSelector } from '@/core/store/hooks';
import { selectAppMode } from '@/map/store/selectors';
import { useLooks } from '@/ui/theme/useLooks';
import { OCPIStationPointers } from '../charging/OCPIStationPointers';
import { DockingStationLayer } from '../docking/DockingStationLayer';

/** Chargers are shown in every mode, docks in the street's mode only. */
export const StationLayers = memo(function StationLayers() {
  useLooks();
  const isFreeFloating = useSelector(selectAppMode) === FREE_FLOATING;
  return (
    <>
      {isFreeFloating && <DockingStationLayer />}
      <OCPIStationPointers />
    </>
  );
});
