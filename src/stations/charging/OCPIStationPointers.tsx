/*
 * Turns the charging stations of the store into map features and draws them as a pin with a badge
 * for the free ports. `featureFor` puts the picture and the count into each feature's values, and
 * the layers from `layersFrom` read them by name, so the names `image` and `free` have to agree in
 * both. A press selects the station and clears the other selections.
 */
import { useMemo } from 'react';
import { Colors } from '@/core/palette';
import type { ChargingStation } from '@/core/records/station';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { getIconSize, getMapPinImageUrl } from '@/core/utils/mapPins';
import {
  selectOCPIStation,
  selectPointsOfInterest,
  selectSharingVehicle,
} from '@/map/store/actions';
import { featureOf, hasPosition } from '@/map/view/features';
import { PRESS_SIZE } from '@/map/view/icons';
import { selectPinsFrom } from '@/map/view/selectors';
import { MapSource } from '@/platform/map';
import type { MapFeature, MapLayer, ShiftByZoom } from '@/platform/map/types';
import { setSelectedDockingStation } from '../store/actions';
import { selectChargingStations } from '../store/selectors';

/** Keeps the badge on the picture's upper corner at every size. */
const BADGE_SHIFT: ShiftByZoom = [
  [14, [15, -32]],
  [22, [37.5, -80]],
];

/**
 * With 3 free ports a station gets the normal pin and `free: 3`. With 0, or with no count, it gets
 * the unavailable pin and no `free` at all, which keeps the badge layers away from it.
 */
function featureFor(station: ChargingStation): MapFeature<ChargingStation> {
  const free = station.availablePortCount;
  const image = getMapPinImageUrl(`poi_icons/${free > 0 ? 'POI_15' : 'charger_unavailable'}`);
  return { ...featureOf(station), values: free > 0 ? { image, free } : { image } };
}

function layersFrom(minZoom: number): MapLayer[] {
  const { WHITE, BLACK, BLUE_200 } = Colors.colors;
  const all = { place: 'chargingStations', minZoom };
  // Circle and number share one shift and so stay together. Their place depends on the sizes
  // below: the picture grows from 0.8 to 2 and the circle from 9.2 to 23, both by 2.5, and the
  // shift does the same with 15 to 37.5. Changing one alone moves the badge off the corner.
  const badge = { ...all, onlyWith: 'free', shift: BADGE_SHIFT };
  return [
    {
      ...all,
      kind: 'picture',
      id: 'chargingStations icon',
      picture: { value: 'image' },
      size: getIconSize(0.8, 2),
      anchor: 'bottom',
    },
    {
      ...badge,
      kind: 'circle',
      id: 'chargingStations circle',
      radius: getIconSize(9.2, 23),
      color: WHITE,
      outlineColor: BLUE_200,
      outlineWidth: 1,
    },
    {
      ...badge,
      kind: 'text',
      id: 'chargingStations count',
      value: 'free',
      size: 13,
      color: BLACK,
      haloWidth: 0.2,
      font: 'Raleway SemiBold',
    },
  ];
}

/** All charging stations in one source, with the number of free ports. */
export function OCPIStationPointers() {
  const dispatch = useDispatch();
  const stations = useSelector(selectChargingStations);
  const minZoom = useSelector(selectPinsFrom);
  // Stations without a position can't be placed and are left out. The memo keeps the same array
  // until the stations change, so other renders don't hand the map new features.
  const features = useMemo(() => stations.filter(hasPosition).map(featureFor), [stations]);
  const layers = useMemo(() => layersFrom(minZoom), [minZoom]);

  function press({ item }: MapFeature<ChargingStation>) {
    dispatch(selectOCPIStation(item));
    // Closes the sheets of other things, because the charger's would wait behind them.
    dispatch(selectPointsOfInterest(null));
    dispatch(setSelectedDockingStation(null));
    dispatch(selectSharingVehicle({}));
  }

  // Counts the features and not the stations: if none has a position, no source is added.
  if (features.length === 0) return null;
  return (
    <MapSource
      id="chargingStations"
      features={features}
      layers={layers}
      pressSize={PRESS_SIZE}
      onPress={press}
    />
  );
}
