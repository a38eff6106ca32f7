import { showAlert } from '@/platform/alert';
import type { AlertOptions } from '@/platform/alert/types';
import { strings } from '../texts/strings';

/** Asks before a page is left that holds unsaved work. */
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
