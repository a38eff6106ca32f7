import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import { isOpenable } from '@/core/utils/addresses';
import { Spinner } from '@/ui/components/Spinner';
import { WebPage } from '@/ui/components/WebPage';

/** One of the operator's pages. Without an address there is only the indicator. */
export function HelpPage({ uri }: { uri: string }) {
  const indicator = (
    <View style={styles.indicator}>
      <Spinner size={30} color={Colors.colors.PRIMARY} />
    </View>
  );
  return isOpenable(uri) ? <WebPage uri={uri} indicator={indicator} /> : indicator;
}

const styles = StyleSheet.create({ indicator: { alignItems: 'center', paddingVertical: 24 } });
