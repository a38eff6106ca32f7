/*
 * Asks whether to quit the app and hands over to launch.exit on yes; the no button brings no
 * handler.
 */
import { showAlert } from '@/platform/alert';
import { launch } from '@/platform/launch';
import { strings } from '../texts/strings';

export function closeTheAppAlert(): void {
  showAlert(
    strings('CloseAppAlert.title'),
    strings('CloseAppAlert.description'),
    [
      { text: strings('CloseAppAlert.yes'), onPress: launch.exit },
      { text: strings('CloseAppAlert.no') },
    ],
    { cancelable: true },
  );
}
