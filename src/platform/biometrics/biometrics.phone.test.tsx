import * as kit from 'expo-local-authentication';
import { biometrics } from '.';

jest.mock('expo-local-authentication', () => ({
  hasHardwareAsync: jest.fn(),
  supportedAuthenticationTypesAsync: jest.fn(),
  isEnrolledAsync: jest.fn(),
  authenticateAsync: jest.fn(),
}));

const prompt = { title: 'T', reason: 'R', sensorDescription: 'S', cancelText: 'C', fallback: 'F' };
const ready = { hasHardware: true, sensors: [2], isEnrolled: true, error: '' };

test.each([
  ['the owner', {}, { kind: 'passed' }],
  ['no sensor', { hasHardware: false, sensors: [] }, { kind: 'notSupported' }],
  ['a sensor that this app is denied', { hasHardware: false }, { kind: 'notEnrolled' }],
  ['no face and no finger set up', { isEnrolled: false }, { kind: 'notEnrolled' }],
  ['no passcode', { error: 'passcode_not_set' }, { kind: 'notEnrolled' }],
  ['a cancelled prompt', { error: 'user_cancel' }, { kind: 'cancelled' }],
  ['too many tries', { error: 'lockout' }, { kind: 'failed', name: 'lockout' }],
])('%s', async (_, phone, outcome) => {
  const { hasHardware, sensors, isEnrolled, error } = { ...ready, ...phone };
  const mocked = jest.mocked(kit);
  mocked.hasHardwareAsync.mockResolvedValue(hasHardware);
  mocked.supportedAuthenticationTypesAsync.mockResolvedValue(sensors);
  mocked.isEnrolledAsync.mockResolvedValue(isEnrolled);
  mocked.authenticateAsync.mockResolvedValue(
    error ? { success: false, error: error as kit.LocalAuthenticationError } : { success: true },
  );
  expect(await biometrics.authenticate(prompt)).toEqual(outcome);
});
