import { push } from '@/platform/push';
import { store } from '../store/access';
import { getActiveRadar, postOneSignalToken, setInitialRoute } from '../store/actions';
import { isValidURL } from '../utils/validation';

/** A notice in front of the rider's eyes is, as a rule, the radar's. */
export function onForegroundNotificationReceived(): void {
  store.dispatch(getActiveRadar());
}

/** The next start check hands the address to the deep-link router. */
export function onNotificationReceived(launchAddress: string | undefined): void {
  if (launchAddress && isValidURL(launchAddress)) store.dispatch(setInitialRoute(launchAddress));
}

export function onNotificationIds(deviceId: string): void {
  store.dispatch(postOneSignalToken({ deviceId }));
}

export function subscribeOneSignalListeners(applicationId: string): Promise<void> {
  return push.start(applicationId, {
    onForeground: onForegroundNotificationReceived,
    onOpened: onNotificationReceived,
    onDeviceId: onNotificationIds,
  });
}

export const unsubscribeOneSignalListeners = () => push.stop();
