import { useDeferredValue, useMemo } from 'react';
import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import type { RootState } from '@/core/store/state';
import { getMapPinIcons } from '@/core/utils/mapPins';
import { PicturesAhead } from '@/platform/map';
import { selectRewardsStations } from '../store/selectors';
import { type IconLook, iconFeature, iconValues, MapIcons } from './MapIcons';
import { type PinGroup, pinOf, pinSize, selectedPinKind } from './pins';
import { selectPinGroups } from './selectors';

type DotColors = Pick<
  RootState['auth']['settings']['theme.colors.map'],
  'vehicleCircleColor' | 'vehicleCircleStrokeColor'
>;

function lookOf(group: PinGroup, colors: DotColors): IconLook {
  const properties = group.category?.appProperties;
  const { icon, defaultIcon } = pinOf(group);
  return {
    image: icon,
    mapIconSize: pinSize(defaultIcon ? undefined : properties),
    circleColor: (properties?.vehicleCircleColor as string) || colors.vehicleCircleColor,
    circleStrokeColor:
      (properties?.vehicleCircleStrokeColor as string) || colors.vehicleCircleStrokeColor,
  };
}

/** On a slow line a tapped vehicle would have no pin until the picture of a selected one has come. */
function SelectedPinsAhead({ groups }: { groups: readonly PinGroup[] }) {
  const { active } = useSelector(selectRewardsStations);
  const addresses = useMemo(
    () =>
      groups.flatMap(({ category, vehicles }) =>
        vehicles.slice(0, 1).flatMap((vehicle) => {
          const properties = category?.appProperties;
          const kind = selectedPinKind(vehicle, properties, active);
          return getMapPinIcons(properties, kind).icon || [];
        }),
      ),
    [groups, active],
  );
  return <PicturesAhead addresses={addresses} />;
}

/** All vehicles to choose from, in one source: the map pans smoothly over thousands. */
export function VehiclePins() {
  const groups = useDeferredValue(useSelector(selectPinGroups));
  const colors = useSelector(
    ({ auth: { settings } }: RootState) =>
      settings[Colors.colors.COLORMODE ? 'theme.colors.map.dark' : 'theme.colors.map'],
  );
  const features = useMemo(
    () =>
      groups.flatMap((group) => {
        const values = iconValues(lookOf(group, colors));
        return group.vehicles.map((vehicle) => iconFeature(vehicle, values));
      }),
    [groups, colors],
  );
  return (
    <>
      <MapIcons name="vehicles" place="vehicles" features={features} />
      <SelectedPinsAhead groups={groups} />
    </>
  );
}
