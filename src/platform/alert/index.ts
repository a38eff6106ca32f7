import { Alert, AppState } from 'react-native';
import { sight } from '../doubleTap';
import { createAlerts } from './queue';

/** Android without an activity throws an alert away and tells nobody, which would hold up all later ones. */
function inForeground(show: () => void) {
  if (AppState.currentState !== 'background') return show();
  const subscription = AppState.addEventListener('change', (state) => {
    if (state !== 'active') return;
    subscription.remove();
    show();
  });
}

export const { showAlert, askAlert, hasAlert, afterAlerts } = createAlerts(
  ({ title, message, buttons, cancelable = false }, onClosed) => {
    const end = (pressed?: number) => {
      sight.change();
      onClosed(pressed);
    };
    inForeground(() =>
      Alert.alert(
        title,
        message,
        buttons.map((button, place) => ({ ...button, onPress: () => end(place) })),
        { cancelable, onDismiss: () => end() },
      ),
    );
  },
);
