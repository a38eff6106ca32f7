/*
 * Checks the limits on resending a code against stored counts and a fake clock. `resendAfter`
 * writes an earlier count and time, draws the link and presses it once; the cases then look at the
 * dispatched action, the new count or the shown text.
 */
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { storage } from '@/platform/storage';
import { resendCode } from '../store/actions';
import { ResendLink } from './ResendLink';

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outer variables only if their
 * names begin with `mock`.
 */
const mockDispatch = jest.fn();
jest.mock('@/core/store/hooks', () => ({
  useDispatch: () => mockDispatch,
  useSelector: () => ({ mainBranchId: 7 }),
}));

const phoneNumber = '+436605550101';
/**
 * A function, so that each check finds the link as it is drawn at that moment.
 */
const link = () => screen.getByRole('button', { name: /Resend Code/ });

async function resendAfter(count: string, secondsAgo: number) {
  await storage.setItem(`resend${phoneNumber}`, count);
  const latest = new Date(Date.now() - secondsAgo * 1000);
  await storage.setItem(`lastResend${phoneNumber}`, latest.toISOString());
  await render(<ResendLink phoneNumber={phoneNumber} />);
  await act(() => jest.advanceTimersByTimeAsync(500));
  await fireEvent.press(link());
  // Moves no time, but lets the pending storage reads and writes finish.
  await act(() => jest.advanceTimersByTimeAsync(0));
}

beforeEach(() => {
  jest.useFakeTimers();
  mockDispatch.mockClear();
});
afterEach(() => jest.useRealTimers());

// A third resend is counted as 3. After 61 minutes the old count of 3 no longer matters and the
// new resend is counted as 1.
test.each([
  ['2', 60, '3'],
  ['3', 61 * 60, '1'],
])(
  'after %s resends, the last one %i s ago, the code can be resent',
  async (count, ago, counted) => {
    await resendAfter(count, ago);
    expect(mockDispatch.mock.calls).toEqual([[resendCode({ phoneNumber, branchId: 7 })]]);
    expect(await storage.getItem(`resend${phoneNumber}`)).toBe(counted);
  },
);

test('the code is not resent a fourth time within an hour', async () => {
  await resendAfter('3', 61 * 60 - 1);
  // Outlasts the countdown of 120 seconds, so that only the spent limit can still disable the
  // link.
  await act(() => jest.advanceTimersByTimeAsync(121_000));
  expect(mockDispatch).not.toHaveBeenCalled();
  expect(screen.getByText('You cannot resend more than 3 times.')).toBeOnTheScreen();
  expect(link()).toBeDisabled();
});

test('the two minutes also pass while the app is in the background', async () => {
  await resendAfter('0', 0);
  expect(screen.getByText(/^120 seconds/)).toBeOnTheScreen();
  // Moves the clock without firing timers. With one more second 119 have passed, which leaves 1.
  jest.setSystemTime(Date.now() + 118_000);
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(screen.getByText(/^1 seconds/)).toBeOnTheScreen();
  expect(link()).toBeDisabled();
  await act(() => jest.advanceTimersByTimeAsync(1000));
  expect(link()).toBeEnabled();
});
