import { render, screen } from '@testing-library/react-native';
import { press } from '@/testing/press';
import { WebPage } from './WebPage';

const mockReload = jest.fn();
jest.mock('react-native-webview', () => ({
  // As the kit draws a page that can't be reached.
  WebView: ({ ref, renderError }: { ref: { current: unknown }; renderError: () => unknown }) => {
    ref.current = { reload: mockReload };
    return renderError();
  },
}));

test('a page that cannot be reached says so in our words and is tried again', async () => {
  await render(<WebPage uri="https://example.org/terms" />);
  expect(screen.getByText('Oops, something went wrong!')).toBeOnTheScreen();
  await press('Try again');
  expect(mockReload).toHaveBeenCalledTimes(1);
});
