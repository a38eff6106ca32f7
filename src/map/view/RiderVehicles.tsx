/*
 * Draws the pins of two single vehicles, each in a map source of its own: one that is selected or
 * reserved, and one that is being ridden. Both components get their feature from `featureOf` and
 * their icon and size from the category's app properties. Features and layers are memoised, so a
 * render that changes nothing hands the map the same objects. Presses go to the store and open
 * either the sharing modal or the active booking dialog.
 */
import { useMemo } from 'react';
import { Colors } from '@/core/palette';
import type { Point } from '@/core/records/geometry';
import type { Vehicle } from '@/core/records/vehicle';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { getIconSize, getMapPinIcons } from '@/core/utils/mapPins';
import { getDirectionAndDistance } from '@/core/utils/position';
import { MapSource } from '@/platform/map';
import type { MapFeature, MapLayer } from '@/platform/map/types';
import { openActiveBookingDialog, openSharingModal, selectSharingVehicle } from '../store/actions';
import { selectIsRiding, selectRewardsStations } from '../store/selectors';
import { useCategory } from '../useCategory';
import { featureOf, pointAt } from './features';
import { pinSize, selectedPinKind } from './pins';
import type { MapPlace } from './stack';

const SELECTED_FROM = 8;

/**
 * Scales both ends of the icon size by the pin size of the category: the standard 1.5 gives about
 * 0.3 and 0.75.
 */
const growing = (size: number) => getIconSize(0.2 * size, 0.5 * size);

interface SelectedPointerProps {
  selectedSharingVehicle: Vehicle;
  /** Name of the source, unique within the map. */
  nameShape: string;
  place: MapPlace;
}

/** The selected vehicle, or the reserved one. */
export function SelectedPointer(props: SelectedPointerProps) {
  const { selectedSharingVehicle: vehicle, nameShape, place } = props;
  const dispatch = useDispatch();
  const properties = useCategory(vehicle.categoryId)?.appProperties;
  const { active } = useSelector(selectRewardsStations);
  const isRiding = useSelector(selectIsRiding);
  const features = useMemo(() => [featureOf(vehicle)], [vehicle]);
  // Yields `reward.active`, `promotion.active` or `selected`. The first needs active rewards, the
  // vehicle's benefit and an entry for that pin in the properties.
  const kind = selectedPinKind(vehicle, properties, active);
  const { icon } = getMapPinIcons(properties, kind);
  const size = pinSize(properties);
  const layers = useMemo<readonly MapLayer[]>(
    () => [
      {
        kind: 'picture',
        id: `${nameShape} symbol`,
        place,
        minZoom: SELECTED_FROM,
        picture: icon,
        standIn: 'vehiclePin',
        size: growing(size),
        anchor: 'bottom',
      },
    ],
    [nameShape, place, icon, size],
  );

  function press({ item }: MapFeature<Vehicle>) {
    // The vehicle is dispatched before the modal opens, so the modal finds the new selection in
    // the store.
    dispatch(selectSharingVehicle(item));
    getDirectionAndDistance(item);
    dispatch(openSharingModal(true));
  }

  // This return has to stay below the hooks, because React needs the same hooks in the same order
  // at each render, also while the category is still unknown.
  if (!properties) return null;
  return (
    <MapSource
      id={nameShape}
      features={features}
      layers={layers}
      // During a ride, a reserved vehicle has no sheet to open.
      onPress={isRiding ? undefined : press}
    />
  );
}

interface VehiclePointerProps {
  vehicle: Vehicle;
  startPosition?: Point;
  /** The ride has to end where it began. */
  navigateToStart: boolean;
}

/** The ride's vehicle. */
export function VehiclePointer({ vehicle, startPosition, navigateToStart }: VehiclePointerProps) {
  const dispatch = useDispatch();
  const category = useCategory(vehicle.categoryId);
  const properties = category?.appProperties;
  const { icon } = getMapPinIcons(properties, navigateToStart ? 'default' : 'active');
  const size = pinSize(properties);
  const isDark = Colors.colors.COLORMODE;
  const features = useMemo(() => [featureOf(vehicle)], [vehicle]);
  // Built by hand, since `featureOf` caches by vehicle and would return the vehicle's current
  // place instead of the start. Undefined, when there is no need to return or no known start,
  // leaves out the second source below.
  const start = useMemo(
    () =>
      navigateToStart && startPosition?.coordinates
        ? [{ key: vehicle.id, geometry: pointAt(startPosition), item: vehicle }]
        : undefined,
    [navigateToStart, startPosition, vehicle],
  );
  const layers = useMemo<readonly MapLayer[]>(
    () => [
      {
        kind: 'picture',
        id: 'vehicleLocationSymbols',
        place: 'rentedVehicle',
        picture: icon,
        standIn: 'vehiclePin',
        size: growing(size),
        anchor: navigateToStart ? 'center' : 'bottom',
      },
    ],
    [icon, size, navigateToStart],
  );
  // The ring's fill and outline swap with the colour mode, so it contrasts with the map in both:
  // black in white when `COLORMODE` is set, else white in black.
  const startLayers = useMemo<readonly MapLayer[]>(
    () => [
      {
        kind: 'circle',
        id: 'startingLocationRing',
        place: 'rentedVehicle',
        radius: 10,
        color: isDark ? '#000' : '#FFF',
        outlineColor: isDark ? '#FFF' : '#000',
        outlineWidth: 4,
      },
    ],
    [isDark],
  );
  const press = () => dispatch(openActiveBookingDialog(true));

  // The category alone is enough here. If it has no app properties, `pinSize` falls back to its
  // standard size.
  if (!category) return null;
  return (
    <>
      <MapSource id="vehicleLocationSource" features={features} layers={layers} onPress={press} />
      {start && (
        <MapSource
          id="startingLocationSource"
          features={start}
          layers={startLayers}
          onPress={press}
        />
      )}
    </>
  );
}
