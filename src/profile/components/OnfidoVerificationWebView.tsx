import { useState } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { buildValues } from '@/platform/buildValues';
import { WebView } from '@/platform/webView';
import { SpinnerLayer } from '@/ui/components/SpinnerLayer';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { profileStyles } from './profileStyles';

interface WebFlowProps {
  url: string;
  /** The flow has reached its finish page, with whatever outcome. */
  onFinished(): void;
}

export function OnfidoVerificationWebView({ url, onFinished }: WebFlowProps) {
  const s = profileStyles(Colors.colors);
  const paddingBottom = useBottomInset();
  const [isLoaded, setIsLoaded] = useState(false);

  const mayOpen = (address: string) => {
    const isFinished = address === `${buildValues.LINK_SERVICE_URL}/onfido-finished.html`;
    if (isFinished) onFinished();
    return !isFinished;
  };

  return (
    <View style={[s.fill, { paddingBottom }]}>
      <WebView uri={url} usesCamera onLoadEnd={() => setIsLoaded(true)} onNavigate={mayOpen} />
      {!isLoaded && <SpinnerLayer size={36} />}
    </View>
  );
}
