/*
 * Checks that drawing a sheet in advance can't be noticed: the map stays, no sheet is left behind
 * and no effect of it runs, even if the sheet throws.
 */
import { act, screen } from '@testing-library/react-native';
import { useEffect } from 'react';
import { Text } from 'react-native';
import type { Vehicle } from '@/core/records/vehicle';
import { getAllVehiclesSuccess } from '@/map/store/actions';
import { SharingModal } from '@/rental/sheets/SharingModal';
import { show } from '@/testing/show';
import { SheetAhead } from './SheetAhead';

jest.mock('@/rental/sheets/SharingModal', () => ({ SharingModal: jest.fn() }));
const sheet = jest.mocked(SharingModal);

test.each(['can be drawn', 'fails'])(
  'a sheet that %s ahead leaves the map as it is',
  async (how) => {
    // `HiddenSheet` reports through a real microtask; only the timer before it follows the fake
    // clock.
    jest.useFakeTimers({ doNotFake: ['queueMicrotask'] });
    const run = jest.fn();
    sheet.mockImplementation(() => {
      // Registered before the throw, so both cases would reveal an effect that runs.
      useEffect(run);
      if (how === 'fails') throw new Error('No sheet for this one');
      return <Text>sheet</Text>;
    });
    // React logs errors that a boundary catches.
    jest.spyOn(console, 'error').mockImplementation();
    const vehicle = { id: 7 } as Vehicle;
    await show(
      <>
        <Text>map</Text>
        <SheetAhead />
      </>,
      { actions: [getAllVehiclesSuccess([vehicle])] },
    );
    // Five seconds are well past the two that `SheetAhead` waits.
    await act(async () => jest.advanceTimersByTime(5000));
    expect(sheet.mock.calls[0]?.[0]).toEqual({ ahead: vehicle });
    expect(screen.getByText('map')).toBeVisible();
    expect(screen.queryByText('sheet', { includeHiddenElements: true })).toBeNull();
    expect(run).not.toHaveBeenCalled();
  },
);
