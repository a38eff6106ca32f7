import { StyleSheet } from 'react-native';
import { useIsNew } from './useIsNew';

const SLIDING_TIME = 300;

/**
 * For a screen or the menu: while it slides in it passes no touch on. Otherwise the second tap of a double tap would
 * press what comes up under it.
 */
export const useSliding = (isOpen = true) =>
  useIsNew(isOpen ? '' : undefined, SLIDING_TIME) && styles.sliding;

// In the sheet, not inline: react-native-web knows "box-only" only here.
const styles = StyleSheet.create({ sliding: { pointerEvents: 'box-only' } });
