import { Alert, AppState, Platform } from 'react-native';
import { createAlerts, UNASKED_TIME } from './queue';

/** Milliseconds after which the app has learned, at the latest, that the rider has left it. */
const LATE_WORD = 1000;

/**
 * Android silently drops an alert that is shown while the rider leaves the app, and all later ones would wait for it.
 * So such an alert is shown again when the rider returns. If the first one is still open, the system replaces it.
 */
export const { showAlert, askAlert, hasAlert, afterAlerts } = createAlerts(
  ({ title, message, buttons, cancelable = false, isUnasked }, onClosed) => {
    let shown: { at: number } | undefined;

    const show = () => {
      const own = { at: Date.now() };
      const shownAt = performance.now();
      shown = own;
      const end = (pressed?: number) => {
        if (shown !== own) return;
        subscription.remove();
        onClosed(pressed);
      };
      Alert.alert(
        title,
        message,
        buttons.map((button, place) => ({
          ...button,
          onPress: () =>
            isUnasked && performance.now() - shownAt < UNASKED_TIME ? show() : end(place),
        })),
        { cancelable, onDismiss: () => end() },
      );
    };

    const subscription = AppState.addEventListener('change', (state) => {
      if (state === 'active' && !shown) show();
      const mayBeLost = Platform.OS === 'android' && state === 'background';
      if (mayBeLost && shown && Date.now() - shown.at < LATE_WORD) shown = undefined;
    });
    if (AppState.currentState !== 'background') show();
  },
);
