/*
 * Checks which route is left on the map once a charging station has been closed during a ride. A
 * route is put in the store while the station is open; closing it must bring back the one to the
 * dock, or none if the ride has no dock to end at.
 */
import { act } from '@testing-library/react-native';
import type { Rental } from '@/core/records/rental';
import type { ChargingStation, DockingStation } from '@/core/records/station';
import { getDirection, selectOCPIStation } from '@/map/store/actions';
import { show } from '@/testing/show';
import { freshState, hold } from '@/testing/state';
import { useWayToEnd } from './useWayToEnd';

/**
 * All places share one latitude, so the longitude alone tells which end a route has.
 */
const at = (longitude: number) => ({ type: 'Point' as const, coordinates: [longitude, 48.2] });
const charger = { id: 9, position: at(16.5) } as ChargingStation;
const dock = { id: 5, position: at(16.4) } as DockingStation;

function RideSheet() {
  useWayToEnd();
  return null;
}

test.each([
  ['to a dock leads there again', 5, 16.4],
  ['to anywhere has no line', undefined, undefined],
])('once a charging station is closed, the route of a ride %s', async (_, endStation, end) => {
  const state = freshState();
  state.auth.settings.rental.dockingStations = true;
  state.docking.getDockingStations.dockingStations = [dock];
  // `endStation` 5 matches the dock's id and gives the ride an end at 16.4; without it the hook
  // has no dock to lead to.
  hold(state, {
    id: 1,
    state: 'ACTIVE',
    vehicle: { id: 7, position: at(16.3), endStation },
  } as Rental);
  const store = await show(<RideSheet />, { state });

  await act(() => store.dispatch(selectOCPIStation(charger)));
  // It ends at 16.3, which neither row expects, so a route left over from the station would be
  // noticed.
  const wayThere = { startLng: 16.5, startLat: 48.2, endLng: 16.3, endLat: 48.2 };
  await act(() => store.dispatch(getDirection(wayThere)));
  await act(() => store.dispatch(selectOCPIStation(null)));
  expect(store.getState().map.routeEnds?.endLng).toBe(end);
});
