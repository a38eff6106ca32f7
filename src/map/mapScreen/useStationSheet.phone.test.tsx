/*
 * Mounts a component that reports a sheet height of 300, and checks whether the map is asked to
 * move for a place, given a fixed view of the map.
 */
import { useEffect } from 'react';
import type { MapPlacement } from '@/platform/map/types';
import { show } from '@/testing/show';
import { useStationSheet } from './useStationSheet';

/**
 * The view spans latitudes 48.19 to 48.21, so 48.191 lies close to its lower edge, where the sheet
 * is, and 48.205 in its upper half.
 */
const placement: MapPlacement = {
  center: [16.37, 48.2],
  zoom: 16,
  bounds: { northEast: [16.38, 48.21], southWest: [16.36, 48.19] },
};

function LowSheet({ latitude }: { latitude: number }) {
  const report = useStationSheet({ type: 'Point', coordinates: [16.37, latitude] });
  useEffect(() => report(300), [report]);
  return null;
}

test.each([
  ['comes out from under its sheet', 48.191, [[48.191, 16.37, true, true, 16, expect.any(Number)]]],
  ['that the sheet leaves in sight stays', 48.205, []],
])('a place %s', async (_, latitude, moves) => {
  const moveToLocation = jest.fn();
  const mapRef = { current: { getPlacement: () => placement } };
  await show(<LowSheet latitude={latitude} />, { mapScreen: { mapRef, moveToLocation } });
  expect(moveToLocation.mock.calls).toEqual(moves);
});
