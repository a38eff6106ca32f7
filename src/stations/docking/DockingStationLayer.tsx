import { useMemo } from 'react';
import { Colors } from '@/core/palette';
import type { DockingStation } from '@/core/records/station';
import { selectDockingStationsSettings } from '@/core/settings/selectors';
import { useDispatch, useSelector, useStore } from '@/core/store/hooks';
import {
  getDirectionReset,
  selectOCPIStation,
  selectPointsOfInterest,
  selectSharingVehicle,
} from '@/map/store/actions';
import { iconFeature, iconValues } from '@/map/view/icons';
import { MapIcons } from '@/map/view/MapIcons';
import { selectPinsFrom } from '@/map/view/selectors';
import type { MapFeature, MapLayer } from '@/platform/map/types';
import { isAuthorized } from '@/signin/store/selectors';
import { useByTheClock } from '@/ui/useByTheClock';
import { setSelectedDockingStation } from '../store/actions';
import { selectSelectedDockingStation } from '../store/selectors';
import { isStationOpen, occupationText, pinPicture, selectShownDockingStations } from './pins';

const TEXT_SIZE = [
  [14, 9.6],
  [22, 24],
] as const;

/** All docks in one source, which keeps the map fast. */
export function DockingStationLayer() {
  const stations = useSelector(selectShownDockingStations);
  const selectedId = useSelector((state) => selectSelectedDockingStation(state)?.id);
  const { occupationOnPin } = useSelector(selectDockingStationsSettings);
  const minZoom = useSelector(selectPinsFrom);
  const press = useDockPress();
  // A text with a digit for each station, so that the pins are made again only when a station opens or closes.
  const areOpen = useByTheClock(() => stations.map((each) => Number(isStationOpen(each))).join(''));

  const features = useMemo(
    () =>
      stations.map((station, place) => {
        const isOpen = areOpen[place] === '1';
        const counts = occupationText(station, occupationOnPin, isOpen);
        const isSelected = station.id === selectedId;
        const image = pinPicture({ hasText: counts !== '', isSelected, isOpen });
        return iconFeature(station, iconValues({ image }, counts ? { counts } : undefined));
      }),
    [stations, areOpen, occupationOnPin, selectedId],
  );
  const color = Colors.colors.BLACK;
  const layers = useMemo<MapLayer[]>(
    () => [
      {
        kind: 'text',
        id: 'dockingStation counts',
        place: 'dockingStations',
        minZoom,
        onlyWith: 'counts',
        value: 'counts',
        size: TEXT_SIZE,
        // Moves the text into the field that the pin's picture has for it.
        offset: [1.3, -2.55],
        color,
        font: 'Inter Bold',
      },
    ],
    [minZoom, color],
  );

  if (features.length === 0) return null;
  return (
    <MapIcons
      name="dockingStation"
      place="dockingStations"
      features={features}
      layers={layers}
      onPress={press}
    />
  );
}

/** Returns false for a rider who is not signed in. Then the press counts as one on a vehicle: it opens the sign-in. */
function useDockPress() {
  const dispatch = useDispatch();
  const store = useStore();

  return ({ item: station }: MapFeature<DockingStation>) => {
    if (!isAuthorized(store.getState())) return false;
    // No other route is shown until this station's is loaded.
    const { routeEnds } = store.getState().map;
    if (routeEnds?.startLng !== station.position.coordinates[0]) dispatch(getDirectionReset());
    dispatch(setSelectedDockingStation(station));
    // Otherwise their sheets would wait behind the dock's, and open when that closes.
    dispatch(selectPointsOfInterest(null));
    dispatch(selectOCPIStation(null));
    dispatch(selectSharingVehicle({}));
    return true;
  };
}
