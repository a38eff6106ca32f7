import { useRef } from 'react';
import { Platform } from 'react-native';
import { WebView as NativeWebView } from 'react-native-webview';
import { links } from '../links';
import type { WebViewProps } from './types';

/**
 * Whether the view itself keeps a focused field above the keyboard. On Android it doesn't, because the app is drawn
 * edge to edge.
 */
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
      // Pages forget who has signed in to them, so that the phone's next rider doesn't use that account.
      incognito
      onLoadEnd={({ nativeEvent }) => {
        onLoadEnd?.();
        // A failure also ends the loading; only a failure has a code.
        if ('code' in nativeEvent) onFail?.();
      }}
      // An iPhone may free the page's memory while the rider is in another app, such as their bank's. The page would
      // then stay blank.
      onContentProcessDidTerminate={() => view.current?.reload()}
      renderError={renderFailure && (() => renderFailure(() => view.current?.reload()))}
      allowsInlineMediaPlayback={usesCamera}
      mediaPlaybackRequiresUserAction={!usesCamera}
      // Some Android phones crash if the graphics chip draws a page while its screen slides in. Only a camera's picture
      // needs the chip.
      androidLayerType={usesCamera ? 'hardware' : 'software'}
      // Otherwise Android gives pages the rider's position without asking.
      geolocationEnabled={false}
      // Otherwise links that open a new window do nothing.
      setSupportMultipleWindows={false}
      // Lets every address through to the function below. Otherwise the view would open links of other kinds, such as
      // the app's own, without asking `onNavigate`.
      originWhitelist={['*']}
      onShouldStartLoadWithRequest={({ url, isTopFrame }) => {
        if (isTopFrame !== false && onNavigate && !onNavigate(url)) return false;
        if (/^(https?|about|blob|data):/i.test(url)) return true;
        // Another app's address, such as that of the bank's, in which the rider confirms a payment.
        if (!/^(javascript|file|content|intent):/i.test(url)) links.open(url).catch(() => {});
        return false;
      }}
    />
  );
}
