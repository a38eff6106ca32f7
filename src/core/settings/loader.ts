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

/** An equal set is not put in place: it would only rebuild every style sheet. */
function* rebuildPalette() {
  const colors = yield* select(selectColorSettings);
  const isDark = yield* select(selectThemeDarkMode);
  const tenantColors = Object.entries(colors).map(([name, value]) => [camelToSnake(name), value]);
  const palette = { ...staticColors, ...Object.fromEntries(tenantColors), COLORMODE: isDark };
  if (!deepEqual(palette, Colors.colors)) Colors.colors = palette;
  appearance.setDark(isDark);
}

/** Loads the tenant's settings, then says whether the app has to be updated. */
export function* getAppSettingsByKey$() {
  try {
    yield* put(getAppSettingsByKeySuccess(listOf(yield* call(getAppSettingsByKeyApi))));
    yield* rebuildPalette();
  } catch (error) {
    yield* put(setError({ error, action: getAppSettingsByKeyFail }));
    yield* put(setUpdateAppVersion(false));
  }
}
