import type { Clock } from './clock.ts';
import { iso } from './clock.ts';

export interface PushNotice {
  id: number;
  time: string;
  /** Without a rider the notice goes to every device. */
  riderId?: number;
  title?: string;
  body: string;
  /** Where a tap on the notice leads, a whole address; the app opens https ones only. */
  launchURL?: string;
}

export interface PushService {
  /** Notes which rider uses a device (undefined: nobody is signed in there). */
  register(deviceId: string, riderId: number | undefined): void;
  devices(): { deviceId: string; riderId: number | undefined }[];
  send(notice: Omit<PushNotice, 'id' | 'time'>): PushNotice;
  notices(): PushNotice[];
  /** Hands over every notice for this device until the returned function is called. */
  listen(deviceId: string, receive: (notice: PushNotice) => void): () => void;
}

export function createPushService(clock: Clock): PushService {
  const devices = new Map<string, number | undefined>();
  const notices: PushNotice[] = [];
  const listeners = new Set<(notice: PushNotice) => void>();
  return {
    register(deviceId, riderId) {
      devices.set(deviceId, riderId);
    },
    devices: () => [...devices].map(([deviceId, riderId]) => ({ deviceId, riderId })),
    send(notice) {
      const whole = {
        ...notice,
        id: notices.length + 1,
        time: iso(clock.now()),
      };
      notices.push(whole);
      for (const tell of listeners) tell(whole);
      return whole;
    },
    notices: () => notices,
    listen(deviceId, receive) {
      const tell = (notice: PushNotice) => {
        if (notice.riderId === undefined || devices.get(deviceId) === notice.riderId) {
          receive(notice);
        }
      };
      listeners.add(tell);
      return () => listeners.delete(tell);
    },
  };
}
