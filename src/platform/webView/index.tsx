import { useRef } from 'react';
import { Platform } from 'react-native';
import { WebView as NativeWebView } from 'react-native-webview';
import { links } from '../links';
import type { WebViewProps } from './types';

/** Whether the view keeps a page's field above the keyboard by itself. Android, drawn edge to edge, shrinks nothing. */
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
      // Whoever signs in to a page is known to that one alone, and not as the phone's next rider.
      incognito
      onLoadEnd={({ nativeEvent }) => {
        onLoadEnd?.();
        // A failure ends the loading as well, and only that has a code.
        if ('code' in nativeEvent) onFail?.();
      }}
      // An iPhone takes the page's memory while the rider is elsewhere, such as in their bank's app: it would stay blank.
      onContentProcessDidTerminate={() => view.current?.reload()}
      renderError={renderFailure && (() => renderFailure(() => view.current?.reload()))}
      allowsInlineMediaPlayback={usesCamera}
      mediaPlaybackRequiresUserAction={!usesCamera}
      // Some Android phones crash when a page is drawn by the graphics chip while its screen slides in. Only that one
      // draws the camera's picture.
      androidLayerType={usesCamera ? 'hardware' : 'software'}
      // Android asks nobody before it tells a page where the rider is.
      geolocationEnabled={false}
      // Else links that want a window of their own do nothing there.
      setSupportMultipleWindows={false}
      // Everything comes by here; else links of other kinds, the app's own among them, leave without being asked about.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => {
        if (isTopFrame !== false && onNavigate && !onNavigate(url)) return false;
        if (/^(tel|mailto|sms):/i.test(url)) links.open(url).catch(() => {});
        return /^(https?|about|blob|data):/i.test(url);
      }}
    />
  );
}
