import { withTimeLimit } from './timeLimit';
import type { Fix, Location } from './types';

const toFix = ({ coords, timestamp }: GeolocationPosition): Fix => ({
  coords: {
    latitude: coords.latitude,
    longitude: coords.longitude,
    accuracy: coords.accuracy,
    heading: coords.heading,
  },
  timestamp,
});

const find = (options: PositionOptions) =>
  new Promise<Fix>((resolve, reject) =>
    navigator.geolocation.getCurrentPosition(
      (position) => resolve(toFix(position)),
      reject,
      options,
    ),
  );

async function hasPermission() {
  try {
    return (await navigator.permissions.query({ name: 'geolocation' })).state === 'granted';
  } catch {
    return false;
  }
}

export const location: Location = {
  asksAtStart: false,
  hasPermission,
  // Browsers ask only together with a fix. One that fails for another reason than a refusal has been allowed.
  requestPermission: () =>
    new Promise((resolve) =>
      navigator.geolocation.getCurrentPosition(
        () => resolve(true),
        (error) => resolve(error.code !== error.PERMISSION_DENIED),
        { maximumAge: Number.POSITIVE_INFINITY },
      ),
    ),
  getFix: (options) => withTimeLimit(find(options), options.timeout),
  watch: (listener) => {
    const id = navigator.geolocation.watchPosition(
      (position) => listener(toFix(position)),
      () => {},
      { enableHighAccuracy: true },
    );
    return () => navigator.geolocation.clearWatch(id);
  },
};
