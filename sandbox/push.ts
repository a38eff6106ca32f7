import type { Clock } from './clock.ts';

export interface PushNotice {
  id: number;
  time: string;
  riderId?: number;
  title: string;
  text: string;
  /** Where a tap on the notice leads, an address below the deep-link base. */
  launchUrl?: string;
}

export interface PushService {
  /** Notes which device a rider uses (undefined: nobody is signed in there). */
  register(deviceId: string, riderId: number | undefined): void;
  devices(): { deviceId: string; riderId: number | undefined }[];
  /** Without a rider the notice goes to every device. */
  send(notice: Omit<PushNotice, 'id' | 'time'>): PushNotice;
  /** What a device has to show after the notice with the id `after`. */
  noticesFor(deviceId: string, after?: number): PushNotice[];
}

export function createPushService(clock: Clock): PushService {
  const devices = new Map<string, number | undefined>();
  const notices: PushNotice[] = [];
  return {
    register(deviceId, riderId) {
      devices.set(deviceId, riderId);
    },
    devices: () => [...devices].map(([deviceId, riderId]) => ({ deviceId, riderId })),
    send(notice) {
      const whole = {
        id: notices.length + 1,
        time: new Date(clock.now()).toISOString(),
        ...notice,
      };
      notices.push(whole);
      return whole;
    },
    noticesFor: (deviceId, after = 0) =>
      notices.filter(
        ({ id, riderId }) =>
          id > after && (riderId === undefined || devices.get(deviceId) === riderId),
      ),
  };
}
