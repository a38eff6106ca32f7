import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import { Spinner } from './Spinner';

/** A spinner in the middle of its parent, over whatever is loading there. */
export const SpinnerLayer = ({ size = 30 }: { size?: number }) => (
  <View style={styles.layer}>
    <Spinner size={size} color={Colors.colors.PRIMARY} />
  </View>
);

const styles = StyleSheet.create({
  layer: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
