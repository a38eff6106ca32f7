import { useRef } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import { isOpenable, openExternalURL } from '@/core/utils/addresses';
import { device } from '@/platform/device';
import { Spinner } from '@/ui/components/Spinner';
import { WebPage } from '@/ui/components/WebPage';

const hostOf = (address: string) => /^https?:\/\/([^/?#]+)/i.exec(address)?.[1]?.toLowerCase();

/** One of the operator's pages. Without an address there is only the indicator. */
export function HelpPage({ uri }: { uri: string }) {
  const address = useRef(uri);
  // The host of the page, known only once it has loaded, because its address may redirect.
  const home = useRef<string>(undefined);

  /** On Android every page inside the app can use the camera without asking, so other hosts open in the browser. */
  function mayOpen(next: string) {
    const host = hostOf(next);
    if (device.os === 'ios' || !home.current || !host || host === home.current) return true;
    openExternalURL(next);
    return false;
  }

  const indicator = (
    <View style={styles.indicator}>
      <Spinner size={30} color={Colors.colors.PRIMARY} />
    </View>
  );
  if (!isOpenable(uri)) return indicator;
  return (
    <WebPage
      uri={uri}
      indicator={indicator}
      onNavigate={mayOpen}
      onArrive={(reached) => {
        address.current = reached;
      }}
      onLoadEnd={() => {
        home.current ??= hostOf(address.current);
      }}
      onFail={() => {
        home.current = undefined;
      }}
    />
  );
}

const styles = StyleSheet.create({ indicator: { alignItems: 'center', paddingVertical: 24 } });
