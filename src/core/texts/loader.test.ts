/*
 * Checks when the loading saga serves stored texts and when it asks the backend. Every test begins
 * with 'Old' fetched, stored and installed, moves a fake clock or damages the storage, then starts
 * again with 'New' on offer. The word that comes back tells which source won. Texts installed in
 * memory outlive a single test, since clearing the storage does not touch them.
 */
import { runSaga } from 'redux-saga';
import { storage } from '@/platform/storage';
import { rootReducer } from '@/shell/rootReducer';
import { LOCALE_TS } from '../constants';
import { getLocalisationApi } from '../endpoints/configuration';
import { getLocalisation$ } from './loader';
import { addTexts, getLocaleActiveCode, strings } from './strings';

// The automatic mock returns undefined until a test gives it an answer, so no request leaves the
// test.
jest.mock('../endpoints/configuration');

/**
 * The reducers' initial state supplies the lifetime of stored texts; the tests below rely on it
 * being an hour.
 */
const state = rootReducer(undefined, { type: 'start' });
const MINUTE = 60_000;

/** One start of the app while the backend has these words; gives what the rider reads. */
async function startWith(value: string) {
  const data = { 'Map.ok': { value } };
  jest.mocked(getLocalisationApi).mockResolvedValue({ data, status: 200, headers: {} });
  // Dispatched actions go to a mock and change nothing, so the result is read through `strings`.
  // The promise also resolves after a failed fetch, because the saga catches the error itself.
  await runSaga({ getState: () => state, dispatch: jest.fn() }, getLocalisation$).toPromise();
  return strings('Map.ok');
}

// The order matters. The clock is faked first, so that the expiry is counted from it, and the
// storage is emptied before the start, as a still fresh 'New' from the test before would otherwise
// be served and 'Old' never fetched.
beforeEach(async () => {
  jest.useFakeTimers();
  localStorage.clear();
  await startWith('Old');
});
afterEach(() => jest.useRealTimers());

test('the backend’s texts come from the device for an hour', async () => {
  jest.advanceTimersByTime(59 * MINUTE);
  expect(await startWith('New')).toBe('Old');
  // Now 61 minutes have passed since the first fetch. The start at 59 minutes read the stored
  // texts without renewing their expiry, otherwise 'Old' would still be served here.
  jest.advanceTimersByTime(2 * MINUTE);
  expect(await startWith('New')).toBe('New');
});

test('old texts stay until newer ones have come, also after a start without a connection', async () => {
  jest.advanceTimersByTime(61 * MINUTE);
  // Overwrites the word in memory, so that the 'Old' expected below can only have come from the
  // storage.
  addTexts(getLocaleActiveCode(), { Map: { ok: 'OK' } });
  jest.mocked(getLocalisationApi).mockRejectedValue(new Error('offline'));
  await runSaga({ getState: () => state, dispatch: jest.fn() }, getLocalisation$).toPromise();
  expect(strings('Map.ok')).toBe('Old');
  // The failed fetch stored no new expiry, so the next start asks the backend again.
  expect(await startWith('New')).toBe('New');
});

test.each([
  ['store nothing', 'setItem'],
  ['read nothing', 'getItem'],
] as const)('a phone that can %s shows them all the same', async (_, method) => {
  // Past the expiry a fetch is due. When storing fails, 'New' is already installed, because the
  // saga installs before it stores; when reading fails, the cache counts as not fresh.
  jest.advanceTimersByTime(61 * MINUTE);
  const failing = jest.spyOn(storage, method).mockRejectedValue(new Error('No answer'));
  expect(await startWith('New')).toBe('New');
  failing.mockRestore();
});

// The clock stands still in these cases, so an intact cache would be fresh and give 'Old'. Getting
// 'New' shows that the damaged value was noticed: an invalid time, a cut-off JSON text, or a list
// where a record is expected.
test.each([
  ['time', LOCALE_TS, 'some day'],
  ['entry', getLocaleActiveCode(), '{"Map.ok": '],
  ['kind of entry', getLocaleActiveCode(), '["Old"]'],
])('with an unreadable %s they are fetched', async (_, key, stored) => {
  localStorage.setItem(key, stored);
  expect(await startWith('New')).toBe('New');
});
