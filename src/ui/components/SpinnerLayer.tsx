import { StyleSheet, View } from 'react-native';
import { Waiting } from './LoadStates';

/** `Waiting` over whatever is loading in its parent. */
export const SpinnerLayer = ({ color }: { color?: string }) => (
  <View style={styles.layer}>
    <Waiting color={color} />
  </View>
);

const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, justifyContent: 'center', pointerEvents: 'none' },
});
