import { useState } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { WebView } from '@/platform/webView';
import type { WebViewProps } from '@/platform/webView/types';
import { SpinnerLayer } from '@/ui/components/SpinnerLayer';
import { paymentStyles } from './paymentStyles';

/** A provider's page inside the app, with a spinner until it has first loaded. */
export function ProviderPage(page: WebViewProps) {
  const p = paymentStyles(Colors.colors);
  const [isLoading, setIsLoading] = useState(true);
  return (
    <View style={p.screen}>
      <WebView {...page} style={p.fill} onLoadEnd={() => setIsLoading(false)} />
      {isLoading && <SpinnerLayer />}
    </View>
  );
}
