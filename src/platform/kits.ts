import Constants from 'expo-constants';
import { Platform } from 'react-native';

/**
 * A kit of kits.js, or undefined in a build without it: the phone form then answers "not available". `load` is the
 * kit's `require`, because some throw at import when their native side is missing.
 */
export function loadKit<Kit>(name: string, load: () => Kit): Kit | undefined {
  const linked: string[] | undefined = Constants.expoConfig?.extra?.linkedKits?.[Platform.OS];
  return linked?.includes(name) ? load() : undefined;
}
