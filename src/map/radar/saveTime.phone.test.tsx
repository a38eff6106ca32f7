/*
 * Checks the button that appears once "Save Time" has closed the wheels: the one that cancels an
 * existing radar, or the one that sets a new one.
 */
import { screen } from '@testing-library/react-native';
import type { Radar } from '@/core/records/branch';
import { getActiveRadarSuccess } from '@/map/store/actions';
import { press } from '@/testing/press';
import { show } from '@/testing/show';
import { RadarModal } from './RadarModal';

const radar: Radar = {
  id: 1,
  startTime: new Date().toISOString(),
  radius: 300,
  position: { coordinates: [16.4, 48.2] },
};

test.each([
  ['does not cancel the radar', [radar], 'Cancel'],
  ['does not set a radar', [], 'Set radar'],
])('a double tap on "Save Time" %s', async (_, radars, name) => {
  await show(<RadarModal />, { actions: [getActiveRadarSuccess(radars)] });
  await press('Edit');
  await press('Save Time');
  // Still disabled right after the first tap, so a second one has no effect.
  expect(screen.getByRole('button', { name })).toBeDisabled();
});
