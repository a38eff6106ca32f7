import { StyleSheet } from 'react-native';
import { useIsNew } from './useIsNew';

const SLIDING_TIME = 300;

/**
 * For a screen or the menu, whose content gets no touches while it slides in. Otherwise the second tap of a double tap
 * would press whatever appears under the finger.
 */
export const useSliding = (isOpen = true) =>
  useIsNew(isOpen ? '' : undefined, SLIDING_TIME) && styles.sliding;

// In a style sheet, because react-native-web ignores "box-only" in inline styles.
const styles = StyleSheet.create({ sliding: { pointerEvents: 'box-only' } });
