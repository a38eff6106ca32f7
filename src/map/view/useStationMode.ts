/*
 * Moves the map to the nearest station when the rider switches to the stations' mode. One effect
 * compares the mode with that of the previous render and starts a timer; a second effect then
 * records the current values for the next comparison. When the timer fires, the search uses the
 * store and the map as they are at that moment. With location enabled the map shows rider and
 * station together, otherwise it zooms out and then moves to the station.
 */
import { useEffect, useRef } from 'react';
import { CUSTOM_LOCATION, STATION_BASED } from '@/core/constants';
import { selectBooking } from '@/core/settings/selectors';
import { useSelector, useStore } from '@/core/store/hooks';
import { distance } from '@/core/utils/geometry';
import { useMapScreen } from '../mapScreen/MapScreenContext';
import { selectBranches, selectChosenMode, selectFirstCenter } from '../store/selectors';
import { findNearestStation } from './nearestStation';
import { selectIsBookingApproved } from './selectRoutes';

/** Milliseconds for the stations' sheets to open and the map to come to rest. */
const SETTLING = 300;
/**
 * The duration is also the wait before the move that follows.
 */
const ZOOM_OUT = { zoom: 12, duration: 600 };
/** Statute miles. */
const AT_STATION = 0.1;
const FIT = { padding: 100, duration: 700 };

/** Shows the nearest station to a rider who changes to the stations' mode. */
export function useStationMode() {
  const store = useStore();
  const { mapRef, cameraRef, moveToLocation } = useMapScreen();
  const mode = useSelector(selectChosenMode);
  const isApproved = useSelector(selectIsBookingApproved);
  // Starts with the first render's values, so opening the map in the stations' mode moves nothing.
  const before = useRef({ mode, isApproved });

  useEffect(() => {
    const last = before.current;
    if (mode !== STATION_BASED || last.mode === mode) return;
    // The booking's state is taken from the previous render, because it may change together with
    // the mode.
    if (!last.mode || last.mode === CUSTOM_LOCATION || last.isApproved) return;

    // Holds every timer of this change, also the one that showNearest adds later, so that the
    // clean-up stops both.
    const timers = [setTimeout(showNearest, SETTLING)];
    function showNearest() {
      // Read when the timer fires, not at render, so branches and location are up to date.
      const state = store.getState();
      const bounds = mapRef.current?.getPlacement()?.bounds;
      const limit = selectBooking(state).properties.maxBranchDistance;
      const station = bounds && findNearestStation(selectBranches(state), bounds, limit);
      if (!station) return;
      if (state.map.isEnabledLocation) {
        // Longitude comes first, hence the swapped indexes in the calls below.
        const rider = selectFirstCenter(state);
        // A view that just fits both would be zoomed in far too much.
        if (distance(rider[1], rider[0], station[1], station[0]) < AT_STATION) {
          moveToLocation(station[1], station[0], { zoomsIn: true });
        } else cameraRef.current?.fit(boundsOf(station, rider), FIT);
        return;
      }
      cameraRef.current?.moveTo(ZOOM_OUT);
      // Starting earlier would cut off the zoom that is still running.
      timers.push(setTimeout(() => moveToLocation(station[1], station[0]), ZOOM_OUT.duration));
    }
    return () => timers.forEach(clearTimeout);
  }, [mode, store, mapRef, cameraRef, moveToLocation]);
  // Runs after every render and must stay below the effect above: effects run in order, and that
  // one still needs the old values.
  useEffect(() => {
    before.current = { mode, isApproved };
  });
}

type Corner = readonly [number, number];

/**
 * The corners [16.1, 48] and [16, 48.2] give northEast [16.1, 48.2] and southWest [16, 48].
 */
const boundsOf = (a: Corner, b: Corner) => ({
  northEast: [Math.max(a[0], b[0]), Math.max(a[1], b[1])] as const,
  southWest: [Math.min(a[0], b[0]), Math.min(a[1], b[1])] as const,
});
