/*
 * Checks when the map moves for a sheet that has grown: only if the growth itself has covered the
 * vehicle. The map shows latitudes 48 to 49, so a sheet over a quarter of the screen hides roughly
 * what lies below 48.25, and one over half hides what lies below 48.5. Thus 48.4 becomes hidden,
 * 48.6 stays visible, and 48.1 was hidden before.
 */
import { act } from '@testing-library/react-native';
import { useEffect, useState } from 'react';
import { height } from '@/core/config';
import type { MapPlacement } from '@/platform/map/types';
import { show } from '@/testing/show';
import { useVehicleInSight } from './useVehicleInSight';

const placement: MapPlacement = {
  center: [16.5, 48.5],
  zoom: 16,
  bounds: { northEast: [17, 49], southWest: [16, 48] },
};

/** It opens over a quarter of the screen and grows to half of it. */
function GrowingSheet({ latitude }: { latitude: number }) {
  // The hook notes the first height together with the id; the second, larger height is what starts
  // its timer.
  const [sheet, setSheet] = useState(height / 4);
  useEffect(() => setSheet(height / 2), []);
  useVehicleInSight({ id: 7, position: { type: 'Point', coordinates: [16.5, latitude] } }, sheet);
  return null;
}

test.each([
  ['that its sheet has grown over comes into view', 48.4, [[48.4, 16.5]]],
  ['still in sight stays', 48.6, []],
  ['that the rider has moved away from stays there', 48.1, []],
])('a vehicle %s', async (_, latitude, moves) => {
  jest.useFakeTimers();
  const moveToLocation = jest.fn();
  const mapRef = { current: { getPlacement: () => placement } };
  await show(<GrowingSheet latitude={latitude} />, { mapScreen: { mapRef, moveToLocation } });
  // Runs the hook's pause at once instead of waiting a second.
  await act(async () => jest.runOnlyPendingTimers());
  expect(moveToLocation.mock.calls).toEqual(moves);
  jest.useRealTimers();
});
