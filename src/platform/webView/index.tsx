import { useRef } from 'react';
import { Platform } from 'react-native';
import { WebView as NativeWebView } from 'react-native-webview';
import { links } from '../links';
import type { WebViewProps } from './types';

/** Whether the view keeps a focused field above the keyboard by itself. Android, drawn edge to edge, doesn't. */
export const avoidsKeyboard = Platform.OS === 'ios';

export function WebView({
  uri,
  html,
  style,
  usesCamera = false,
  onLoadEnd,
  onFail,
  renderFailure,
  onNavigate,
  onArrive,
}: WebViewProps) {
  const view = useRef<NativeWebView<object>>(null);
  const lastArrival = useRef('');
  return (
    <NativeWebView
      ref={view}
      source={html === undefined ? { uri } : { html }}
      onNavigationStateChange={({ url }) => {
        // Each page is reported several times.
        if (url !== lastArrival.current) onArrive?.(url);
        lastArrival.current = url;
      }}
      style={style}
      // A sign-in on a page stays on that page, and is not found by the phone's next rider.
      incognito
      onLoadEnd={({ nativeEvent }) => {
        onLoadEnd?.();
        // A failure also ends the loading; only a failure has a code.
        if ('code' in nativeEvent) onFail?.();
      }}
      // An iPhone takes the page's memory while the rider is in another app, such as their bank's: the page would stay
      // blank.
      onContentProcessDidTerminate={() => view.current?.reload()}
      renderError={renderFailure && (() => renderFailure(() => view.current?.reload()))}
      allowsInlineMediaPlayback={usesCamera}
      mediaPlaybackRequiresUserAction={!usesCamera}
      // Some Android phones crash when the graphics chip draws a page while its screen slides in. A camera's picture
      // needs it.
      androidLayerType={usesCamera ? 'hardware' : 'software'}
      // Android would tell pages the rider's place without asking.
      geolocationEnabled={false}
      // Otherwise links that open a new window do nothing.
      setSupportMultipleWindows={false}
      // All addresses pass `onNavigate`; otherwise links of other kinds, the app's own among them, would leave unasked.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => {
        if (isTopFrame !== false && onNavigate && !onNavigate(url)) return false;
        if (/^(tel|mailto|sms):/i.test(url)) links.open(url).catch(() => {});
        return /^(https?|about|blob|data):/i.test(url);
      }}
    />
  );
}
