/*
 * Remembers the screen reader's last reported state, so that `isOn` can answer without a promise.
 * It is false until the first answer, and a failed query leaves it unchanged.
 */
import { AccessibilityInfo } from 'react-native';
import type { ScreenReader } from './types';

let isOn = false;
const hear = (is: boolean) => {
  isOn = is;
};
AccessibilityInfo.addEventListener('screenReaderChanged', hear);
AccessibilityInfo.isScreenReaderEnabled().then(hear, () => undefined);

export const screenReader: ScreenReader = { isOn: () => isOn };
