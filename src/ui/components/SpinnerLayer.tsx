/*
 * Stretches over the whole parent and centres the waiting sign, while touches pass through to what
 * lies beneath.
 */
import { StyleSheet, View } from 'react-native';
import { Waiting } from './LoadStates';

/** `Waiting` over its parent while that loads. */
export const SpinnerLayer = ({ color }: { color?: string }) => (
  <View style={styles.layer}>
    <Waiting color={color} />
  </View>
);

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, justifyContent: 'center', pointerEvents: 'none' },
});
