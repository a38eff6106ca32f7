import { useDeferredValue, useMemo } from 'react';
import { useSelector } from '@/core/store/hooks';
import { getMapPinIcons } from '@/core/utils/mapPins';
import { PicturesAhead } from '@/platform/map';
import { selectRewardsStations } from '../store/selectors';
import { VEHICLES, vehicleFeatures } from './icons';
import { MapIcons } from './MapIcons';
import { type PinGroup, selectedPinKind } from './pins';
import { selectMapColors, selectPinGroups } from './selectors';

/** Loads the pins of selected and rented vehicles early. On a slow line, such a vehicle would have none at first. */
function SelectedPinsAhead({ groups }: { groups: readonly PinGroup[] }) {
  const { active } = useSelector(selectRewardsStations);
  const addresses = useMemo(
    () =>
      groups.flatMap(({ category, vehicles }) =>
        vehicles.slice(0, 1).flatMap((vehicle) => {
          const properties = category?.appProperties;
          const kind = selectedPinKind(vehicle, properties, active);
          return [kind, 'active'].flatMap((pin) => getMapPinIcons(properties, pin).icon || []);
        }),
      ),
    [groups, active],
  );
  return <PicturesAhead addresses={addresses} />;
}

/** All free vehicles in one source, so that the map moves smoothly even with thousands of them. */
export function VehiclePins() {
  const groups = useDeferredValue(useSelector(selectPinGroups));
  const colors = useSelector(selectMapColors);
  const features = useMemo(() => vehicleFeatures(groups, colors), [groups, colors]);
  return (
    <>
      <MapIcons name={VEHICLES} place={VEHICLES} features={features} />
      <SelectedPinsAhead groups={groups} />
    </>
  );
}
