/*
 * Drives the mounted app against a test backend on which the rider already has a radar, and opens
 * the radar's sheet twice. The first time notifications are allowed and no alert may come; the
 * second time they are refused, and the alert's button has to open the settings.
 */
import { act, screen } from '@testing-library/react-native';
import { Alert, Linking } from 'react-native';
import { openRadarModal } from '@/map/store/actions';
import { startBackend } from '@/testing/backend';
import { mountApp } from '@/testing/mountApp';
import { press } from '@/testing/press';
import { hands, signIn } from '@/testing/signIn';
import { createRadars } from '../../../sandbox/map/radars';

test('the radar asks for notifications if they are not allowed, and leads to the settings', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation();
  const openSettings = jest.spyOn(Linking, 'openSettings').mockResolvedValue();
  const { world, close } = await startBackend();
  const rider = world.riders.find(world.sampleRiders[0]?.id ?? 0);
  if (!rider) throw new Error('No rider');
  const watch = { startTime: new Date().toISOString(), radius: 300 };
  world.use(createRadars).open(rider, watch, { type: 'Point', coordinates: [16.37, 48.2067] });
  await mountApp();
  await signIn(world);
  const { push } = require('@/platform/push') as typeof import('@/platform/push');
  const hasPermission = jest.spyOn(push, 'hasPermission').mockResolvedValue(true);

  const { store } = require('@/core/store/access') as typeof import('@/core/store/access');
  await hands.until(() => store.getState().map.getActiveRadar.radar.length > 0);
  await act(async () => store.dispatch(openRadarModal(true)));
  // The radius set on the backend makes the sheet recognisable: 300 metres are shown as "300 m".
  await hands.see('300 m');
  await press('Close');
  // Waits until the permission was asked for, because the expectation that no alert came would
  // hold trivially before that.
  await hands.until(() => hasPermission.mock.calls.length === 1);
  expect(alert).not.toHaveBeenCalled();

  hasPermission.mockResolvedValue(false);
  // The sheet must be gone before the next press, as the permission is asked for when it mounts.
  await hands.until(() => !screen.queryByText('300 m'));
  await press(/Old Bridge Street/);
  await hands.until(() => alert.mock.calls.length > 0);
  const [title, , buttons] = alert.mock.calls[0] ?? [];
  expect(title).toBe('We would Like to Send You Notifications');
  buttons?.find(({ text }) => text === 'Go to Settings')?.onPress?.();
  expect(openSettings).toHaveBeenCalledTimes(1);
  await close();
}, 180_000);
