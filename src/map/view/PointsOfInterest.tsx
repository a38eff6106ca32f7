/*
 * Turns the points of interest in the store into picture pins and reacts to presses on them.
 * Points pass a filter for position and ride state, each one that remains is paired with a picture
 * address, and `Pictures` draws the list. A press first clears the selection and sets the new one
 * from a timer, whose handle lives in a ref so that a later press or an unmount can cancel it.
 */
import { useEffect, useMemo, useRef } from 'react';
import { ANALYTICS_EVENTS } from '@/core/constants';
import type { PointOfInterest } from '@/core/records/branch';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { useAnalytics } from '@/core/telemetry/analytics';
import { getMapPinImageUrl } from '@/core/utils/mapPins';
import { isValidUrl } from '@/core/utils/validation';
import type { MapFeature } from '@/platform/map/types';
import { selectPointsOfInterest } from '../store/actions';
import { selectIsRiding } from '../store/selectors';
import { featureOf, hasPosition } from './features';
import { PRESS_SIZE } from './icons';
import { Pictures } from './Pictures';
import { selectPinsFrom } from './selectors';

/** Milliseconds for the open sheet to close before the next one opens. */
const RESELECTION_DELAY = 100;
const SIZE = [
  [14, 0.8],
  [22, 2],
] as const;

type Pictured = Pick<PointOfInterest, 'useCustomIcon' | 'images'>;

/**
 * The direct address counts only with `useCustomIcon` set and a valid URL. Otherwise the icon's
 * name is built into a path, so `park` becomes `poi_icons/POI_park`. Undefined sends
 * `pointPicture` on to its next choice.
 */
function ownPicture({ useCustomIcon, images }: Pictured): string | undefined {
  const address = images?.mainImage?.url;
  if (useCustomIcon && isValidUrl(address)) return address;
  const name = images?.icon?.name;
  return name ? getMapPinImageUrl(`poi_icons/POI_${name}`) : undefined;
}

/** The point's own picture, else its category's, else the one for all. */
const pointPicture = (point: Pictured & { category?: Pictured }): string =>
  ownPicture(point) ??
  ownPicture(point.category ?? {}) ??
  getMapPinImageUrl('poi_icons/poi_universal');

interface Props {
  /** Called before a point is selected. */
  onPress(): void;
}

/** Points of interest; some are shown during a ride only. */
export function PointsOfInterest({ onPress }: Props) {
  const dispatch = useDispatch();
  const { sendAnalytics } = useAnalytics();
  const points = useSelector(({ map }) => map.pointsOfInterest.pointsData);
  const isRiding = useSelector(selectIsRiding);
  const minZoom = useSelector(selectPinsFrom);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  // Without this cleanup, a selection still waiting at unmount would be dispatched after the pins
  // have gone.
  useEffect(() => () => clearTimeout(timer.current), []);

  const items = useMemo(
    () =>
      (points ?? [])
        .filter((point) => hasPosition(point) && (isRiding || !point.category?.displayOnRental))
        .map((point) => ({ feature: featureOf(point), picture: pointPicture(point) })),
    [points, isRiding],
  );
  const look = useMemo(() => ({ minZoom, size: SIZE, anchor: 'bottom' as const }), [minZoom]);

  function press({ item }: MapFeature<PointOfInterest>) {
    onPress();
    dispatch(selectPointsOfInterest(null));
    // A second press within the delay cancels the first, so just the last point pressed gets
    // selected.
    clearTimeout(timer.current);
    timer.current = setTimeout(() => dispatch(selectPointsOfInterest(item)), RESELECTION_DELAY);
    sendAnalytics(ANALYTICS_EVENTS.POI, item);
  }

  return (
    <Pictures
      name="pointsOfInterest"
      place="pointsOfInterest"
      items={items}
      look={look}
      pressSize={PRESS_SIZE}
      onPress={press}
    />
  );
}
