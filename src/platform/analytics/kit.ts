/**
 * Loads the kit only when called; a failed load rejects.
 */
export const loadKit = async (): Promise<typeof import('posthog-react-native')> =>
  require('posthog-react-native');
