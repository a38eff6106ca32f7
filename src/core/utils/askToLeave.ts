import { showAlert } from '@/platform/alert';
import type { AlertOptions } from '@/platform/alert/types';
import { strings } from '../texts/strings';

/** Asks the rider before leaving a page with unsaved work. */
export function askToLeave(leave: () => void, options?: AlertOptions): void {
  showAlert(
    strings('Alert.leaveTitle'),
    strings('Alert.leaveText'),
    [
      { text: strings('Alert.stay'), style: 'cancel' },
      { text: strings('Alert.leave'), onPress: leave },
    ],
    options,
  );
}
