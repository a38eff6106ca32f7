import dayjs from 'dayjs';
import advancedFormat from 'dayjs/plugin/advancedFormat';
import customParseFormat from 'dayjs/plugin/customParseFormat';
import { call, put, select } from 'typed-redux-saga';
import { storage } from '@/platform/storage';
import { parseBody } from '../client/transport';
import { LOCALE_TS } from '../constants';
import { getLocalisationApi } from '../endpoints/configuration';
import { selectLocaleTTL } from '../settings/selectors';
import { getLocalisationFail, getLocalisationSuccess, setError } from '../store/actions';
import { isUnsafeKey } from '../utils/unsafeKeys';
import { isRecord } from '../utils/values';
import { addTexts, getLocaleActiveCode } from './strings';
import type { BackendTexts, Texts } from './types';

dayjs.extend(advancedFormat);
dayjs.extend(customParseFormat);

/** Times stored as text are English, whatever language the app speaks. */
const TIME_FORMAT = 'MMMM Do YYYY, h:mm:ss a';

/** Splits the dotted keys into nested groups. */
export function nestTexts(answer: BackendTexts): Texts {
  const texts: Texts = {};
  for (const [key, entry] of Object.entries(answer)) {
    const steps = key.split('.');
    if (typeof entry.value !== 'string' || steps.some(isUnsafeKey)) continue;
    const name = steps.pop();
    if (!name) continue;
    let group = texts;
    for (const step of steps) {
      let next = group[step];
      if (typeof next !== 'object') {
        next = {};
        group[step] = next;
      }
      group = next;
    }
    group[name] = entry.value;
  }
  return texts;
}

const isBackendTexts = (value: unknown): value is BackendTexts => isRecord(value);

async function readCache(code: string): Promise<{ texts?: BackendTexts; isFresh: boolean }> {
  try {
    const expires = dayjs(await storage.getItem(LOCALE_TS), TIME_FORMAT, 'en');
    const texts = parseBody((await storage.getItem(code)) ?? '');
    if (!isBackendTexts(texts)) return { isFresh: false };
    return { texts, isFresh: expires.isValid() && !expires.isBefore(Date.now()) };
  } catch {
    return { isFresh: false };
  }
}

/** Fetches, keeps and installs the texts of one locale. */
export function* setActiveLanguage$(code: string) {
  const answer = yield* call(getLocalisationApi, code);
  if (!isBackendTexts(answer?.data)) return;
  // Comes before storing, so that a phone whose storage is full shows them as well.
  yield* put(getLocalisationSuccess(addTexts(code, nestTexts(answer.data))));
  yield* call(storage.setItem, code, JSON.stringify(answer.data));
  const minutes = yield* select(selectLocaleTTL);
  const expires = dayjs(Date.now()).add(minutes, 'minute').locale('en').format(TIME_FORMAT);
  yield* call(storage.setItem, LOCALE_TS, expires);
}

/** Shows the stored texts, however old, until the backend has answered. */
export async function installHeldTexts(code = getLocaleActiveCode()) {
  const { texts, isFresh } = await readCache(code);
  return { held: texts && addTexts(code, nestTexts(texts)), isFresh };
}

/** Loads the texts of the device's locale. The stored ones stay until then. */
export function* getLocalisation$() {
  try {
    const code = getLocaleActiveCode();
    const { held, isFresh } = yield* call(installHeldTexts, code);
    if (isFresh) yield* put(getLocalisationSuccess(held));
    else yield* call(setActiveLanguage$, code);
  } catch (error) {
    yield* put(setError({ error, action: getLocalisationFail }));
  }
}
