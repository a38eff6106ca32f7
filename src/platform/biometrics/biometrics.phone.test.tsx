/*
 * Checks how `authenticate` on phones turns the kit's answers into outcomes. The kit is mocked,
 * and each case names only what differs from `ready`, a phone with a lock, a sensor and a prompt
 * that succeeds.
 */
import * as kit from 'expo-local-authentication';
import { biometrics } from '.';

// `SecurityLevel` has to be here too, because the code compares the enrolled level with `NONE`
// before it prompts.
jest.mock('expo-local-authentication', () => ({
  SecurityLevel: { NONE: 0 },
  hasHardwareAsync: jest.fn(),
  getEnrolledLevelAsync: jest.fn(),
  authenticateAsync: jest.fn(),
}));

const prompt = { title: 'T', reason: 'R', sensorDescription: 'S', cancelText: 'C', fallback: 'F' };
const ready = { level: 3, hasSensor: true, error: '' };

test.each([
  ['the owner', {}, { kind: 'passed' }],
  ['an old phone with only a passcode', { level: 1 }, { kind: 'passed' }],
  ['a phone without any lock', { level: 0 }, { kind: 'notEnrolled' }],
  ['a phone without lock or sensor', { level: 0, hasSensor: false }, { kind: 'notSupported' }],
  ['a passcode that has been removed', { error: 'passcode_not_set' }, { kind: 'notEnrolled' }],
  ['a cancelled prompt', { error: 'user_cancel' }, { kind: 'cancelled' }],
  ['too many tries', { error: 'lockout' }, { kind: 'failed', name: 'lockout' }],
])('%s', async (_, phone, outcome) => {
  // For example, `{ level: 0 }` keeps `hasSensor: true`, which gives 'notEnrolled' rather than
  // 'notSupported'.
  const { level, hasSensor, error } = { ...ready, ...phone };
  const mocked = jest.mocked(kit);
  mocked.hasHardwareAsync.mockResolvedValue(hasSensor);
  mocked.getEnrolledLevelAsync.mockResolvedValue(level);
  mocked.authenticateAsync.mockResolvedValue(
    error ? { success: false, error: error as kit.LocalAuthenticationError } : { success: true },
  );
  expect(await biometrics.authenticate(prompt)).toEqual(outcome);
});
