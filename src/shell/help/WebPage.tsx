/*
 * Fills the screen with a web page and lays a spinner below it in the layout until the first load
 * has ended.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { isOpenable } from '@/core/utils/addresses';
import { WebView } from '@/platform/webView';
import { Spinner } from '@/ui/components/Spinner';
import { createStyles } from '@/ui/theme/createStyles';

/** A web page that fills the screen. Without an address there is only the indicator. */
export function WebPage({ uri }: { uri: string }) {
  // Starts as true and is never set back, so following a link inside the page does not bring the
  // spinner back. Without a web view nothing ends the loading, and the spinner stays.
  const [isLoading, setIsLoading] = useState(true);
  const s = styles(Colors.colors);
  return (
    <View style={s.screen}>
      {isOpenable(uri) && (
        <WebView uri={uri} style={s.page} onLoadEnd={() => setIsLoading(false)} />
      )}
      {isLoading && (
        <View style={s.indicator}>
          <Spinner size={30} color={Colors.colors.PRIMARY} />
        </View>
      )}
    </View>
  );
}

const styles = createStyles((colors) => ({
  screen: { flex: 1, backgroundColor: colors.BACKGROUND },
  page: { flex: 1 },
  indicator: { alignItems: 'center', paddingVertical: 24 },
}));
