/** A chunk of its own. */
export const loadKit = () => import('posthog-react-native');
