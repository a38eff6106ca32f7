/*
 * Replaces the native web view with one that fails at once, then checks the message and the retry.
 */
import { render, screen } from '@testing-library/react-native';
import { press } from '@/testing/press';
import { WebPage } from './WebPage';

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outside variables only if
 * their names begin with `mock`.
 */
const mockReload = jest.fn();
jest.mock('react-native-webview', () => ({
  // Renders what the kit shows for a page that can't be reached.
  WebView: ({ ref, renderError }: { ref: { current: unknown }; renderError: () => unknown }) => {
    ref.current = { reload: mockReload };
    return renderError();
  },
}));

test('if a page can’t be reached, the app’s own message offers to try again', async () => {
  await render(<WebPage uri="https://example.org/terms" />);
  expect(screen.getByText('Oops, something went wrong!')).toBeOnTheScreen();
  await press('Try again');
  expect(mockReload).toHaveBeenCalledTimes(1);
});
