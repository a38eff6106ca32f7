import { withTimeLimit } from '../timeLimit';
import { lastPlace, noted } from './lastPlace';
import { inSampleCity } from './sampleCity';
import type { Fix, Location } from './types';

const toFix = ({ coords, timestamp }: GeolocationPosition): Fix =>
  noted(
    inSampleCity({
      coords: {
        latitude: coords.latitude,
        longitude: coords.longitude,
        accuracy: coords.accuracy,
        heading: coords.heading,
      },
      timestamp,
    }),
  );

const find = (options: PositionOptions) =>
  new Promise<Fix>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(
      (position) => resolve(toFix(position)),
      reject,
      options,
    ),
  );

let watchers = 0;
/** The newest fix while the position is watched. */
let watched: Fix | undefined;

/** Its `state` changes by itself when the rider allows or refuses. */
let permission: PermissionStatus | undefined;

async function hasPermission() {
  try {
    permission ??= await navigator.permissions.query({ name: 'geolocation' });
    return permission.state === 'granted';
  } catch {
    return false;
  }
}

export const location: Location = {
  asksAtStart: false,
  hasPermission,
  // Browsers ask only when a page takes a fix. If that fails for any other reason than a refusal, the rider has allowed
  // it.
  requestPermission: () =>
    new Promise((resolve) =>
      navigator.geolocation.getCurrentPosition(
        () => resolve(true),
        (error) => resolve(error.code !== error.PERMISSION_DENIED),
        { maximumAge: Number.POSITIVE_INFINITY },
      ),
    ),
  // While the position is watched, Chromium answers `getCurrentPosition` only when the position changes.
  getFix: async (options) => watched ?? withTimeLimit(find(options), options.timeout),
  latest: () => watched ?? lastPlace(),
  watch: (listener) => {
    watchers += 1;
    const id = navigator.geolocation.watchPosition(
      (position) => {
        watched = toFix(position);
        listener(watched);
      },
      () => {
        watched = undefined;
      },
      { enableHighAccuracy: true },
    );
    return () => {
      navigator.geolocation.clearWatch(id);
      watchers -= 1;
      if (watchers === 0) watched = undefined;
    };
  },
};
