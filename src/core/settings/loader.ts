import { call, put, select } from 'typed-redux-saga';
import { showAlert } from '@/platform/alert';
import { appearance } from '@/platform/appearance';
import { device } from '@/platform/device';
import { listOf } from '../client/answers';
import { getAppSettingsByKeyApi } from '../endpoints/configuration';
import { Colors, staticColors } from '../palette';
import {
  getAppSettingsByKeyFail,
  getAppSettingsByKeySuccess,
  type SettingsEntry,
  setError,
  setUpdateAppVersion,
} from '../store/actions';
import { strings } from '../texts/strings';
import { openExternalURL } from '../utils/addresses';
import { camelToSnake } from '../utils/text';
import { deepEqual } from '../utils/values';
import { compareVersion } from '../utils/versions';
import { settingsDefaults } from './defaults';
import { mergeSettings } from './merge';
import { selectColorSettings, selectThemeDarkMode } from './selectors';

interface Update {
  message: string;
  link: string;
}

/** The demand of this answer only, whatever an earlier one has left in the settings. */
function demandedUpdate(answer: SettingsEntry[]): Update | undefined {
  const minimum = mergeSettings(settingsDefaults(), answer).minimumRequiredAppVersion;
  const isIos = device.os === 'ios';
  const version = isIos ? minimum.iosVersion : minimum.androidVersion;
  if (compareVersion(version, device.appVersion) !== 1) return undefined;
  return {
    message: minimum.updateMessage,
    link: isIos ? minimum.appStoreLink : minimum.playStoreLink,
  };
}

/** Nothing goes on behind this alert, so it stays where it has no store to lead to. */
function demandUpdate(update: Update) {
  const lead = async () => {
    if ((await openExternalURL(update.link)) === false) demandUpdate(update);
  };
  showAlert(strings('Alert.notification'), update.message, [
    { text: strings('Alert.update'), onPress: lead },
  ]);
}

/** Components take a new set at their next drawing; an equal one would only rebuild every style sheet. */
function* rebuildPalette() {
  const colors = yield* select(selectColorSettings);
  const isDark = yield* select(selectThemeDarkMode);
  const tenantColors = Object.entries(colors).map(([name, value]) => [camelToSnake(name), value]);
  const palette = { ...staticColors, ...Object.fromEntries(tenantColors), COLORMODE: isDark };
  if (!deepEqual(palette, Colors.colors)) Colors.colors = palette;
  appearance.setDark(isDark);
}

/**
 * Loads the tenant's settings. The outcome is put before the update flag: the start chain waits
 * for one, then for the other.
 */
export function* getAppSettingsByKey$() {
  try {
    const answer = listOf(yield* call(getAppSettingsByKeyApi));
    yield* put(getAppSettingsByKeySuccess(answer));
    const update = demandedUpdate(answer);
    if (update) {
      yield* put(setUpdateAppVersion(true));
      demandUpdate(update);
      return;
    }
    yield* put(setUpdateAppVersion(false));
    yield* rebuildPalette();
  } catch (error) {
    yield* put(setError({ error, action: getAppSettingsByKeyFail }));
    yield* put(setUpdateAppVersion(false));
  }
}
