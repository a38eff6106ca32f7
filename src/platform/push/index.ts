import { Platform } from 'react-native';
import {
  type NotificationClickEvent,
  OneSignal,
  type PushSubscriptionChangedState,
} from 'react-native-onesignal';
import type { Push, PushHandlers } from './types';

// The kit gets these three functions only once. They call the handlers that were last passed to `start`.
let handlers: PushHandlers | undefined;
let isListening = false;
/** Android asks in a screen of its own. Closing it returns the rider to the app, which then calls `start` again. */
let hasAsked = false;

const onForeground = () => handlers?.onForeground();
const onOpened = ({ notification }: NotificationClickEvent) =>
  handlers?.onOpened(notification.launchURL);
const onSubscription = ({ current }: PushSubscriptionChangedState) => {
  if (current.id) handlers?.onDeviceId(current.id);
};

function listen() {
  if (isListening) return;
  isListening = true;
  OneSignal.Notifications.addEventListener('foregroundWillDisplay', onForeground);
  OneSignal.Notifications.addEventListener('click', onOpened);
  OneSignal.User.pushSubscription.addEventListener('change', onSubscription);
}

export const push: Push = {
  start: async (applicationId, next) => {
    handlers = next;
    OneSignal.initialize(applicationId);
    listen();
    const asks = Platform.OS === 'ios' || (Platform.OS === 'android' && Platform.Version >= 33);
    if (asks && !hasAsked) {
      hasAsked = true;
      // Not awaited: the rider may leave the question open, and the app's start waits for this function.
      OneSignal.Notifications.requestPermission(false).catch(() => {});
    }
    const [id, isOptedIn] = await Promise.all([
      OneSignal.User.pushSubscription.getIdAsync(),
      OneSignal.User.pushSubscription.getOptedInAsync(),
    ]);
    if (id && isOptedIn) handlers?.onDeviceId(id);
  },
  stop: () => {
    handlers = undefined;
    if (!isListening) return;
    isListening = false;
    OneSignal.Notifications.removeEventListener('foregroundWillDisplay', onForeground);
    OneSignal.Notifications.removeEventListener('click', onOpened);
    OneSignal.User.pushSubscription.removeEventListener('change', onSubscription);
  },
  // On Android the kit ends the app if it is asked before it was started, as for a tenant without push notices.
  hasPermission: async () => !isListening || OneSignal.Notifications.getPermissionAsync(),
};
