import * as ExpoLocation from 'expo-location';
import { Platform } from 'react-native';
import { appStates } from '../appState';
import { mayAsk, type Rationale } from '../permissions';
import { withTimeLimit } from '../timeLimit';
import { lastPlace, noted } from './lastPlace';
import { inSampleCity } from './sampleCity';
import type { Fix, FixOptions, Location } from './types';

/** Both systems let the rider share only an approximate position, which may be kilometres off. */
const isPrecise = ({ granted, android, ios }: ExpoLocation.LocationPermissionResponse) =>
  granted && (Platform.OS === 'android' ? android?.accuracy === 'fine' : ios?.accuracy === 'full');

const toFix = ({ coords, timestamp }: ExpoLocation.LocationObject): Fix =>
  noted(inSampleCity({ coords, timestamp }));

/** The newest fix while the position is watched. Phones report one for every metre, but none in the background. */
let watched: Fix | undefined;
let isAway = false;
/** The permission request that is still open. An iPhone answers only the last one, so all callers share it. */
let asking: Promise<boolean> | undefined;
appStates.subscribe((state) => {
  // Kept until the rider is back, because requests that are sent as they leave the app, such as the end of a ride,
  // can't wait for a new fix.
  if (isAway && state !== 'background') {
    watched = undefined;
    // If the app asked while it was in the background, the rider has never seen the question.
    asking = undefined;
  }
  isAway = state === 'background';
});

/**
 * For iOS, which takes seconds for a single fix, while every request to the backend waits for one. A watch reports its
 * first fix at once.
 */
async function findByWatch(
  options: ExpoLocation.LocationOptions,
  maximumAge: number,
  limit: number,
) {
  let watch: Promise<ExpoLocation.LocationSubscription> | undefined;
  const first = new Promise<Fix>((resolve, reject) => {
    const take = (position: ExpoLocation.LocationObject) => {
      // The first position that a watch reports may be old.
      if (Date.now() - position.timestamp <= maximumAge) resolve(toFix(position));
    };
    watch = ExpoLocation.watchPositionAsync(options, take, reject);
    watch.catch(reject);
  });
  try {
    return await withTimeLimit(first, limit);
  } finally {
    watch?.then(
      (subscription) => subscription.remove(),
      () => {},
    );
  }
}

async function find({ enableHighAccuracy, timeout, maximumAge }: FixOptions): Promise<Fix> {
  const remembered = await ExpoLocation.getLastKnownPositionAsync({ maxAge: maximumAge });
  if (remembered) return toFix(remembered);
  const options = {
    accuracy: enableHighAccuracy ? ExpoLocation.Accuracy.High : ExpoLocation.Accuracy.Balanced,
    // Every request to the backend takes a fix, and none may open a system dialog.
    mayShowUserSettingsDialog: false,
  };
  if (Platform.OS === 'ios') return findByWatch(options, maximumAge, timeout);
  return toFix(await ExpoLocation.getCurrentPositionAsync(options));
}

async function ask(rationale?: Rationale) {
  const present = await ExpoLocation.getForegroundPermissionsAsync();
  if (isPrecise(present)) return true;
  if (!(await mayAsk(present, rationale))) return false;
  return isPrecise(await ExpoLocation.requestForegroundPermissionsAsync());
}

export const location: Location = {
  asksAtStart: true,
  hasPermission: async () => isPrecise(await ExpoLocation.getForegroundPermissionsAsync()),
  requestPermission: (rationale) => {
    asking ??= ask(rationale).finally(() => {
      asking = undefined;
    });
    return asking;
  },
  getFix: async (options) => watched ?? withTimeLimit(find(options), options.timeout),
  latest: () => watched ?? lastPlace(),
  watch: (listener, { withCompass } = { withCompass: true }) => {
    let fix: Fix | undefined;
    let heading: number | null = null;
    let stopped = false;
    const subscriptions: ExpoLocation.LocationSubscription[] = [];
    const report = () => {
      if (fix && !stopped) listener({ ...fix, coords: { ...fix.coords, heading } });
    };
    const keep = (started: Promise<ExpoLocation.LocationSubscription>) =>
      started.then(
        (subscription) => {
          if (stopped) subscription.remove();
          else subscriptions.push(subscription);
        },
        // No permission or no compass: nothing to report.
        () => {},
      );
    void keep(
      ExpoLocation.watchPositionAsync(
        {
          accuracy: ExpoLocation.Accuracy.High,
          distanceInterval: 1,
          mayShowUserSettingsDialog: false,
        },
        (position) => {
          fix = toFix(position);
          if (!stopped) watched = fix;
          report();
        },
      ),
    );
    if (withCompass) {
      void keep(
        ExpoLocation.watchHeadingAsync(({ trueHeading, magHeading }) => {
          // True north is negative until the phone has a position.
          heading = trueHeading >= 0 ? trueHeading : magHeading;
          report();
        }),
      );
    }
    return () => {
      stopped = true;
      watched = undefined;
      for (const subscription of subscriptions) subscription.remove();
    };
  },
};
