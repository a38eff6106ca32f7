/*
 * Draws stations as pins and handles a tap on them. `BookingPointer` finds the selected station
 * and supplies the press handler, while `StationMarkers` turns stations into features with
 * pictures and can be used without a handler. A tap either sets the end station, while that choice
 * is open, or leads through availability and tutorial to the booking dialog.
 */
import { useMemo } from 'react';
import type { Branch } from '@/core/records/branch';
import { selectBooking } from '@/core/settings/selectors';
import { useDispatch, useSelector, useStore } from '@/core/store/hooks';
import { getDirectionAndDistance } from '@/core/utils/position';
import type { MapFeature } from '@/platform/map/types';
import { useMapScreen } from '../mapScreen/MapScreenContext';
import { isKeptByGates } from '../mapScreen/operations';
import {
  chooseEndStation,
  openBookingFlow,
  openChooseEndStation,
  setClearBookingFiltersModalOpen,
  setDuration,
  setInfoDialog,
} from '../store/actions';
import { featureOf, hasPosition } from './features';
import { PRESS_SIZE } from './icons';
import { Pictures } from './Pictures';
import { selectAvailableStations } from './selectors';
import { isAvailable, markerSize, STATION_LOOK, stationPicture } from './stationPins';
import { checkTutorial } from './tutorialCheck';

interface Props {
  branch: readonly Branch[];
  /** Draws the stations of the active rental. */
  active?: boolean;
  /** Called at a press, which then does nothing else. */
  onClick?(station: Branch): void;
}

/** Stations to book vehicles at. */
export function BookingPointer({ onClick, ...markers }: Props) {
  // The end station wins over the start station, and both win over the branch selected on the map.
  const selectedId = useSelector(({ map }) => {
    const { endStation, startStation } = map.chooseEndStationOperation;
    return (endStation ?? startStation ?? map.selectedBranch).id;
  });
  // Called even when `onClick` is given, because hooks must run at every render.
  const press = useStationPress();
  return <StationMarkers {...markers} selectedId={selectedId} onClick={onClick ?? press} />;
}

/** The stations' pins. Without `onClick` they can't be pressed. */
export function StationMarkers({
  branch,
  active = false,
  selectedId,
  onClick,
}: Props & { selectedId?: number }) {
  const matches = useSelector(selectAvailableStations);
  const { markerSizeBooking } = useSelector(selectBooking).properties;
  // Stations without a position are dropped. The list is rebuilt only when one of its inputs
  // changes, not at each render of the map.
  const items = useMemo(
    () =>
      branch.filter(hasPosition).map((station) => ({
        feature: featureOf(station),
        picture: stationPicture(station, {
          active,
          selected: station.id === selectedId,
          available: isAvailable(station, matches),
        }),
      })),
    [branch, active, selectedId, matches],
  );
  const look = useMemo(
    () => ({ ...STATION_LOOK, size: markerSize(markerSizeBooking) }),
    [markerSizeBooking],
  );

  return (
    <Pictures
      name={active ? 'rentalStations' : 'bookingLocationSource'}
      place="stations"
      items={items}
      look={look}
      pressSize={PRESS_SIZE}
      onPress={onClick && (({ item }: MapFeature<Branch>) => onClick(item))}
    />
  );
}

/** What a tap on a station does, up to its booking dialog. */
function useStationPress() {
  const dispatch = useDispatch();
  // The handlers read the store at the moment of the press, so they don't depend on values from
  // the last render.
  const store = useStore();
  const { checkForLocationPermission, moveToLocation } = useMapScreen();

  function openDialog(station: Branch) {
    const { auth, map: slice } = store.getState();
    // Where the settings demand a location and it is off, the permission check takes the place of
    // the dialog.
    if (!slice.isEnabledLocation && auth.settings.rental.forceGPS) {
      checkForLocationPermission(true);
      return;
    }
    const { endDestinationEnabled } = auth.settings.booking.properties;
    // With end destinations enabled, the rider chooses one first; otherwise the booking flow opens
    // directly.
    dispatch(endDestinationEnabled ? openChooseEndStation(station) : openBookingFlow({ station }));
  }

  return async (station: Branch) => {
    // While an end station is being chosen, the gates, the availability check and the tutorial are
    // skipped, and the camera stays where it is.
    if (store.getState().map.chooseEndStationOperation.opened) {
      dispatch(chooseEndStation(station));
      // Without a route, the time of the last one must not show.
      dispatch(setDuration({ duration: 0 }));
      getDirectionAndDistance(station);
      return;
    }
    // If a gate holds the rider back, the booking part is skipped, but the map still moves to the
    // station.
    if (!isKeptByGates(store)) {
      // The rider's filters may exclude this station. Then the offer to clear them ends the press,
      // and the map doesn't move.
      if (!isAvailable(station, selectAvailableStations(store.getState()))) {
        dispatch(setClearBookingFiltersModalOpen(true));
        return;
      }
      // `openDialog` is handed over as a callback, so `checkTutorial` decides when it runs.
      await checkTutorial(store.getState(), undefined, () => openDialog(station));
      // Comes last because it waits for the rider's position, and the rider may go on with the booking meanwhile.
      getDirectionAndDistance(station);
    }
    dispatch(setInfoDialog({ type: '', isVisible: false }));
    // Coordinates hold the longitude first, whereas `moveToLocation` takes the latitude first.
    const [longitude, latitude] = station.position.coordinates;
    moveToLocation(latitude, longitude, { aboveSheet: true, zoomsIn: true });
  };
}
