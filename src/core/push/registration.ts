import { push } from '@/platform/push';
import { store } from '../store/access';
import { getActiveRadar, postOneSignalToken, setInitialRoute } from '../store/actions';
import { isValidURL } from '../utils/validation';

/** A notice that arrives while the app is open is usually about the rider's radar. */
export function onForegroundNotificationReceived(): void {
  store.dispatch(getActiveRadar());
}

/** A tapped notice may name an address, which is followed like a link. */
export function onNotificationReceived(launchAddress: string | undefined): void {
  if (launchAddress && isValidURL(launchAddress)) store.dispatch(setInitialRoute(launchAddress));
}

let knownDeviceId: string | undefined;

export function onNotificationIds(deviceId: string): void {
  knownDeviceId = deviceId;
  store.dispatch(postOneSignalToken({ deviceId }));
}

/**
 * Called after a sign-in, because a device registered before it belongs to no rider and wouldn't get notices about
 * their radar.
 */
export function registerDeviceAgain(): void {
  if (knownDeviceId) onNotificationIds(knownDeviceId);
}

export function subscribeOneSignalListeners(applicationId: string): Promise<void> {
  return push.start(applicationId, {
    onForeground: onForegroundNotificationReceived,
    onOpened: onNotificationReceived,
    onDeviceId: onNotificationIds,
  });
}

export const unsubscribeOneSignalListeners = () => push.stop();
