/*
 * Turns operating areas, reward stations and the rider's own pin into items for `Pictures`. Each
 * component reads its data from the store and memoises the items, so that the map gets a new list
 * only after a change. Presses differ: an area zooms the camera in, a reward station opens a
 * dialog, and the rider's pin has no handler.
 */
import { useMemo } from 'react';
import type { Branch } from '@/core/records/branch';
import type { Coordinates } from '@/core/records/geometry';
import type { RewardStation } from '@/core/records/rental';
import { selectBooking } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { cameraZoom } from '@/core/utils/mapPins';
import type { MapFeature } from '@/platform/map/types';
import { useMapScreen } from '../mapScreen/MapScreenContext';
import { setRewardsDescription } from '../store/actions';
import { selectBranches, selectDueBooking } from '../store/selectors';
import { featureOf, hasPosition } from './features';
import { Pictures } from './Pictures';
import { selectDotsFrom } from './selectors';
import { markerSize, STATION_LOOK } from './stationPins';

/**
 * A branch with no types, or with an empty list, doesn't count. One that mixes "STATION_BASED"
 * with other types is left out, too.
 */
const isFreeFloating = (branch: Branch) =>
  hasPosition(branch) && branch.types?.length > 0 && !branch.types.includes('STATION_BASED');

/** Each operating area's picture, on zoom levels where vehicles are too small to see. */
export function Branches() {
  const branches = useSelector(selectBranches);
  const maxZoom = useSelector(selectDotsFrom);
  const { cameraRef } = useMapScreen();
  const items = useMemo(
    () =>
      branches.filter(isFreeFloating).map((branch) => ({
        feature: featureOf(branch),
        picture: branch.appProperties?.branchImage as string | undefined,
      })),
    [branches],
  );
  // Memoised so that `Pictures` gets the same object until the zoom limit changes.
  const look = useMemo(() => ({ maxZoom, size: 0.25 }), [maxZoom]);

  function zoomIn({ item }: MapFeature<Branch>) {
    // The ref is empty until the map's camera is mounted; a press before that does nothing.
    if (cameraRef.current) cameraZoom({ geometry: item.position }, cameraRef.current);
  }

  return <Pictures name="branches" place="branches" items={items} look={look} onPress={zoomIn} />;
}

/** Stations where returning the rider's vehicle earns a reward. */
export function Stations() {
  const dispatch = useDispatch();
  const { setFlag } = useMapScreen();
  const branches = useSelector(selectBranches);
  const { stations, inProgress } = useSelector(({ map }) => map.getRewardStations);
  // While the stations are being fetched the list is empty, so those of an earlier request
  // disappear.
  const items = useMemo(
    () =>
      (inProgress ? [] : stations).filter(hasPosition).map((station) => {
        // The picture and its size belong to the branch, not to the station. If the branch isn't
        // in the list, the station keeps its item, with no picture and the size that `markerSize`
        // gives for `undefined`.
        const { appProperties } = branches.find(({ id }) => id === station.branchId) ?? {};
        return {
          feature: featureOf(station),
          picture: appProperties?.stationImage as string | undefined,
          size: markerSize(appProperties?.stationImageSize),
        };
      }),
    [stations, inProgress, branches],
  );

  function press({ item: { reward } }: MapFeature<RewardStation>) {
    setFlag('isRewardDialogOpen', true);
    // A station without a reward, or with a part of it missing, gives empty texts instead of
    // `undefined`.
    const { rentalRebate = '', numberOfRentals = '' } = reward ?? {};
    dispatch(setRewardsDescription({ rentalRebate, numberOfRentals }));
  }

  return (
    <Pictures
      name="stationsShapeSource"
      place="rewardStations"
      items={items}
      look={STATION_LOOK}
      onPress={press}
    />
  );
}

/**
 * Kept outside the component, so that it is the same object at every render. The bottom anchor
 * puts the lower edge of the picture on the position.
 */
const PIN_LOOK = { size: markerSize(), anchor: 'bottom' } as const;

/** The rider's own pin, from the booking that is being made or else from the due one. */
export function CustomBookingPointer() {
  // While the booking dialog is open its own coordinates count alone, even if none are set yet;
  // the due booking doesn't step in. Taking the pair apart lets the memo below compare two
  // numbers, so a new array with equal values doesn't rebuild the pin.
  const [longitude, latitude] =
    useSelector((state) =>
      state.map.openBookingDialog
        ? state.map.customLocationCoords
        : selectDueBooking(state)?.startPosition?.coordinates,
    ) ?? [];
  const { properties } = useSelector(selectBooking);
  const picture = properties['icon.customLocation'];
  const factor = properties.markerSizeBooking;
  const items = useMemo(() => {
    // Until there is a position, the layer stays mounted with an empty list.
    if (!longitude || !latitude) return [];
    const coordinates: Coordinates = [longitude, latitude];
    // There is at most one pin, so a constant key is enough; no `item` is needed as nothing
    // handles a press.
    const feature = { key: 0, item: undefined, geometry: { type: 'Point' as const, coordinates } };
    return [{ feature, picture, size: markerSize(factor) }];
  }, [longitude, latitude, picture, factor]);

  return (
    <Pictures
      name="customBookingLocationSource"
      place="customLocation"
      items={items}
      look={PIN_LOOK}
    />
  );
}
