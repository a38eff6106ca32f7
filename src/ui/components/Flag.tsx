import { StyleSheet, View } from 'react-native';
import { SvgXml } from 'react-native-svg';
import type { Country } from '../countries/countries';
import { corners } from '../theme/corners';

const SIZE = { width: 30, height: 20 };

/** Takes the same space while the country is not known. */
export function Flag({ country }: { country: Country | undefined }) {
  return (
    <View aria-hidden style={styles.frame}>
      {country?.flag ? <SvgXml xml={country.flag} {...SIZE} /> : null}
    </View>
  );
}

const styles = StyleSheet.create({
  frame: {
    ...SIZE,
    borderRadius: corners.tick,
    overflow: 'hidden',
    // Many flags have white at their edge.
    boxShadow: '0px 0px 0px 1px rgba(128, 128, 128, 0.25)',
  },
});
