/*
 * Shows a page in an iframe and reports on it after each load. The frame's address can be read
 * only for pages of the app's own origin: these pass through `onNavigate` and then `onArrive`,
 * while a page of another origin just ends the loading.
 */
import type { SyntheticEvent } from 'react';
import { StyleSheet, View } from 'react-native';
import type { WebViewProps } from './types';

export const avoidsKeyboard: boolean = true;

/** The address inside the frame; undefined for a page of another origin. */
function addressOf(frame: HTMLIFrameElement) {
  try {
    return frame.contentWindow?.location.href;
  } catch {
    return undefined;
  }
}

export function WebView({
  uri,
  html,
  style,
  usesCamera = false,
  onLoadEnd,
  onNavigate,
  onArrive,
}: WebViewProps) {
  const onLoad = ({ currentTarget: frame }: SyntheticEvent<HTMLIFrameElement>) => {
    const address = addressOf(frame);
    // Removing a refused page loads this blank one, which must not be reported as an arrival.
    if (address === 'about:blank') return;
    if (address && onNavigate && !onNavigate(address)) {
      // `replace` puts the blank page in the refused one's place in the history, so going back
      // doesn't return to it.
      frame.contentWindow?.location.replace('about:blank');
      return;
    }
    if (address) onArrive?.(address);
    onLoadEnd?.();
  };
  return (
    <View style={[styles.fill, style]}>
      <iframe
        src={uri}
        srcDoc={html}
        title={uri ?? 'Page'}
        allow={usesCamera ? 'camera' : undefined}
        onLoad={onLoad}
        style={{ flex: 1, border: 0 }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
