import { call, put, select } from 'typed-redux-saga';
import { appearance } from '@/platform/appearance';
import { listOf } from '../client/answers';
import { getAppSettingsByKeyApi } from '../endpoints/configuration';
import { Colors, staticColors } from '../palette';
import {
  getAppSettingsByKeyFail,
  getAppSettingsByKeySuccess,
  setError,
  setUpdateAppVersion,
} from '../store/actions';
import { camelToSnake } from '../utils/text';
import { deepEqual } from '../utils/values';
import { selectColorSettings, selectThemeDarkMode } from './selectors';

/** Replaces the palette only if a colour has changed, because every style sheet is rebuilt then. */
function* rebuildPalette() {
  const colors = yield* select(selectColorSettings);
  const isDark = yield* select(selectThemeDarkMode);
  const tenantColors = Object.entries(colors).map(([name, value]) => [camelToSnake(name), value]);
  const palette = { ...staticColors, ...Object.fromEntries(tenantColors), COLORMODE: isDark };
  if (!deepEqual(palette, Colors.colors)) Colors.colors = palette;
  appearance.setDark(isDark);
}

/**
 * Loads the tenant's settings. The start waits to hear whether the app has to be updated; if loading fails, it doesn't.
 */
export function* getAppSettingsByKey$() {
  try {
    yield* put(getAppSettingsByKeySuccess(listOf(yield* call(getAppSettingsByKeyApi))));
    yield* rebuildPalette();
  } catch (error) {
    yield* put(setError({ error, action: getAppSettingsByKeyFail }));
    yield* put(setUpdateAppVersion(false));
  }
}
