import { arriveFromOutside } from '../appState/index.web';
import { randomHex } from '../random/hex';
import { devicePrefix } from '../storage/index.web';
import { showNotice } from './notice';
import type { Push, PushHandlers } from './types';

/**
 * The sandbox simulates the push service: `GET /sandbox/push?deviceId=…` on the page's own address is a stream of
 * server-sent events. Each event is one notice: `data: {"title": "…", "body": "…", "launchURL": "…"}` (title and
 * launchURL may be missing). The page opens the stream only if the tenant's settings name a push application.
 */
interface Notice {
  title?: string;
  body: string;
  launchURL?: string;
}

const key = `${devicePrefix}pushId`;

function deviceId() {
  const known = localStorage.getItem(key);
  if (known) return known;
  // Not crypto.randomUUID: that exists on https and localhost only.
  const id = randomHex(16);
  localStorage.setItem(key, id);
  return id;
}

let handlers: PushHandlers | undefined;
let stream: EventSource | undefined;

function receive(event: MessageEvent<string>) {
  const { title, body, launchURL }: Notice = JSON.parse(event.data);
  showNotice(title, body, () => arriveFromOutside(() => handlers?.onOpened(launchURL)));
  if (document.visibilityState === 'visible') handlers?.onForeground();
}

export const push: Push = {
  start: async (_applicationId, next) => {
    handlers = next;
    const id = deviceId();
    if (!stream || stream.readyState === EventSource.CLOSED) {
      stream = new EventSource(`/sandbox/push?deviceId=${id}`);
      stream.addEventListener('message', receive);
    }
    handlers.onDeviceId(id);
  },
  stop: () => {
    handlers = undefined;
    stream?.close();
    stream = undefined;
  },
  hasPermission: async () => true,
};
