import { showAlert } from '@/platform/alert';
import type { AlertOptions } from '@/platform/alert/types';
import { strings } from '../texts/strings';

/** Before a page takes with it what the rider has begun there. */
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
