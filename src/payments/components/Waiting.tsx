import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import { Spinner } from '@/ui/components/Spinner';

/** A spinner in the middle of its parent, over whatever is loading there. */
export const Waiting = () => (
  <View style={styles.layer}>
    <Spinner size={30} color={Colors.colors.PRIMARY} />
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
