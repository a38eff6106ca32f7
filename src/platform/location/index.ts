import * as ExpoLocation from 'expo-location';
import { Platform } from 'react-native';
import { mayAsk } from '../permissions';
import { inSampleCity } from './sampleCity';
import { withTimeLimit } from './timeLimit';
import type { Fix, Location } from './types';

const isPrecise = (answer: ExpoLocation.LocationPermissionResponse) =>
  answer.granted && (Platform.OS !== 'android' || answer.android?.accuracy === 'fine');

const toFix = ({ coords, timestamp }: ExpoLocation.LocationObject): Fix =>
  inSampleCity({ coords, timestamp });

export const location: Location = {
  asksAtStart: true,
  hasPermission: async () => isPrecise(await ExpoLocation.getForegroundPermissionsAsync()),
  requestPermission: async (rationale) => {
    const present = await ExpoLocation.getForegroundPermissionsAsync();
    if (isPrecise(present)) return true;
    if (!(await mayAsk(present, rationale))) return false;
    return isPrecise(await ExpoLocation.requestForegroundPermissionsAsync());
  },
  getFix: async ({ enableHighAccuracy, timeout, maximumAge }) => {
    const find = async () => {
      const remembered = await ExpoLocation.getLastKnownPositionAsync({ maxAge: maximumAge });
      if (remembered) return toFix(remembered);
      return toFix(
        await ExpoLocation.getCurrentPositionAsync({
          accuracy: enableHighAccuracy
            ? ExpoLocation.Accuracy.High
            : ExpoLocation.Accuracy.Balanced,
          // Fixes are also taken in the background of other work; none may open a system dialog.
          mayShowUserSettingsDialog: false,
        }),
      );
    };
    return withTimeLimit(find(), timeout);
  },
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
          report();
        },
      ),
    );
    if (withCompass) {
      void keep(
        ExpoLocation.watchHeadingAsync(({ trueHeading, magHeading }) => {
          // Without a known place there is only the magnetic north.
          heading = trueHeading >= 0 ? trueHeading : magHeading;
          report();
        }),
      );
    }
    return () => {
      stopped = true;
      for (const subscription of subscriptions) subscription.remove();
    };
  },
};
