/*
 * Runs the hook through a series of sheet heights and places, with a mocked `keepInSight` in the
 * map's context, and compares the list of calls it receives.
 */
import { renderHook } from '@testing-library/react-native';
import type { PropsWithChildren } from 'react';
import { SafeAreaInsetsContext } from 'react-native-safe-area-context';
import { MapScreenContext, type MapScreenValue } from './MapScreenContext';
import { useInSight } from './useInSight';

const keepInSight = jest.fn();
const map = { keepInSight } as Partial<MapScreenValue> as MapScreenValue;
/**
 * The bottom inset is added to an open sheet: 250 + 34 = 284.
 */
const insets = { top: 47, bottom: 34, left: 0, right: 0 };
const wrapper = ({ children }: PropsWithChildren) => (
  <SafeAreaInsetsContext value={insets}>
    <MapScreenContext value={map}>{children}</MapScreenContext>
  </SafeAreaInsetsContext>
);

test('the map moves each place out from under its sheet, and again when the sheet grows', async () => {
  const initialProps = { latitude: 48.1, sheet: 0 };
  const { rerender } = await renderHook(
    ({ latitude, sheet }: typeof initialProps) =>
      useInSight({ coordinates: [16.5, latitude] }, sheet),
    { initialProps, wrapper },
  );
  await rerender({ latitude: 48.1, sheet: 250 });
  await rerender({ latitude: 48.1, sheet: 400 });
  // A shrinking sheet covers less than before (359 after 434), so no call follows. The next place
  // starts again from 0, although the sheet stays at 325.
  await rerender({ latitude: 48.1, sheet: 325 });
  await rerender({ latitude: 48.2, sheet: 325 });
  expect(keepInSight.mock.calls).toEqual([
    [[16.5, 48.1], 284, 0],
    [[16.5, 48.1], 434, 284],
    [[16.5, 48.2], 359, 0],
  ]);
});
