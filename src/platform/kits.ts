import Constants from 'expo-constants';
import { Platform } from 'react-native';

/**
 * Returns a kit that is listed in kits.js, or undefined if the build was made without it. `load` has to contain the
 * kit's `require`, because some kits throw on import if their native side is missing.
 */
export function loadKit<Kit>(name: string, load: () => Kit): Kit | undefined {
  const linked: string[] | undefined = Constants.expoConfig?.extra?.linkedKits?.[Platform.OS];
  return linked?.includes(name) ? load() : undefined;
}
