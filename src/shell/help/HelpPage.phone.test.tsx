import { render } from '@testing-library/react-native';
import { Linking, Platform } from 'react-native';
import { HelpPage } from './HelpPage';

interface Page {
  onNavigationStateChange(event: { url: string }): void;
  onShouldStartLoadWithRequest(event: { url: string }): boolean;
  onLoadEnd(event: { nativeEvent: object }): void;
}
/**
 * Jest lets the factory below use an outer variable only if its name starts with `mock`.
 */
let mockPage: Page;
jest.mock('react-native-webview', () => ({
  WebView: (props: Page) => {
    mockPage = props;
    return null;
  },
}));

test('on Android, links from a loaded help page to other hosts open in the browser', async () => {
  const open = jest.spyOn(Linking, 'openURL').mockResolvedValue();
  await render(<HelpPage uri="https://short.example/help" />);
  const mayOpen = (url: string) => mockPage.onShouldStartLoadWithRequest({ url });

  // The first try fails, which also ends the loading. The next one may still be redirected.
  mockPage.onNavigationStateChange({ url: 'https://short.example/help' });
  mockPage.onLoadEnd({ nativeEvent: { code: -2 } });
  expect(mayOpen('https://help.example/')).toBe(true);
  mockPage.onNavigationStateChange({ url: 'https://help.example/' });
  mockPage.onLoadEnd({ nativeEvent: {} });
  const isAndroid = Platform.OS === 'android';
  expect(mayOpen('https://help.example/tyres')).toBe(true);
  // The known host stands in the query here, which must not count: only the address's own host is
  // compared.
  expect(mayOpen('https://elsewhere.example/?from=help.example')).toBe(!isAndroid);
  // Lets pending promises finish before the calls are counted.
  await new Promise(setImmediate);
  expect(open.mock.calls).toEqual(
    isAndroid ? [['https://elsewhere.example/?from=help.example']] : [],
  );
});
