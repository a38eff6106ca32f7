import { call, put, select } from 'typed-redux-saga';
import { AUTH_CONFIG } from '@/core/config';
import { settingsDefaults } from '@/core/settings/defaults';
import { mergeSettings } from '@/core/settings/merge';
import { type SettingsEntry, setError } from '@/core/store/actions';
import { latest } from '@/core/store/listeners';
import type { RootState } from '@/core/store/state';
import { untilFalse$ } from '@/core/store/untilFalse';
import { installHeldTexts } from '@/core/texts/loader';
import { strings } from '@/core/texts/strings';
import { openExternalURL } from '@/core/utils/addresses';
import { compareVersion } from '@/core/utils/versions';
import { selectAllRentals, selectIsCreating } from '@/map/store/selectors';
import { showAlert } from '@/platform/alert';
import { device } from '@/platform/device';
import { secureStorage } from '@/platform/storage';
import { selectIsListKnown } from '@/rental/store/selectors';
import { getActiveRental$ } from '@/rental/store/workflows/activeRental';
import { getAppSettingsByKeySuccess, setUpdateAppVersion } from '@/signin/store/actions';

interface Update {
  message: string;
  link: string;
}

/** The update that this answer demands. The settings in the store may still have an earlier one. */
function demandedUpdate(answer: SettingsEntry[]): Update | undefined {
  const minimum = mergeSettings(settingsDefaults(), answer).minimumRequiredAppVersion;
  const isIos = device.os === 'ios';
  // The value as it was sent. Merged, a build number would count as a version, and lock every rider out.
  const sent = Object(answer.find(({ key }) => key === 'minimumRequiredAppVersion')?.value);
  const version = isIos ? sent.iosVersion : sent.androidVersion;
  if (compareVersion(version, device.appVersion) !== 1) return undefined;
  return {
    message: minimum.updateMessage,
    link: isIos ? minimum.appStoreLink : minimum.playStoreLink,
  };
}

/** This alert blocks the app, so it comes back if the store could not be opened. */
function tellOf(update: Update) {
  const lead = async () => {
    if ((await openExternalURL(update.link)) === false) tellOf(update);
  };
  showAlert(strings('Alert.notification'), update.message, [
    { text: strings('Alert.update'), onPress: lead },
  ]);
}

/** Also true while the list of rentals is unknown, and while a ride is starting. */
const selectMayHoldVehicle = (state: RootState) =>
  !selectIsListKnown(state) ||
  selectAllRentals(state).length > 0 ||
  selectIsCreating(state) ||
  state.map.pickUp.inProgress;

function* mayHoldVehicle$() {
  if (!(yield* call(secureStorage.getItem, AUTH_CONFIG.token))) return false;
  // The start has not asked for the rentals yet.
  if (!(yield* select(selectIsListKnown))) yield* getActiveRental$();
  return yield* select(selectMayHoldVehicle);
}

/** A rider with a vehicle must be able to end the ride: the demand waits until none is held. */
function* demandUpdate$({ payload }: ReturnType<typeof getAppSettingsByKeySuccess>) {
  try {
    const update = demandedUpdate(payload);
    const waits = update && (yield* mayHoldVehicle$());
    // The start waits for this action.
    yield* put(setUpdateAppVersion(Boolean(update) && !waits));
    if (!update) return;
    if (waits) {
      yield* untilFalse$(selectMayHoldVehicle);
      yield* put(setUpdateAppVersion(true));
    }
    // The start ends here, before it has loaded the texts.
    yield* call(installHeldTexts);
    tellOf(update);
  } catch (error) {
    yield* put(setError({ error }));
    yield* put(setUpdateAppVersion(false));
  }
}

export function* updateSagas() {
  yield* latest(getAppSettingsByKeySuccess, demandUpdate$);
}
