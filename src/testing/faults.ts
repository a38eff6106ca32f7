import { setNetworkRequestError } from '@/core/store/actions';
import type { RootState } from '@/core/store/state';
import { type ArrangedAnswer, fitsPath } from '../../sandbox/server/answers';
import { type App, dismissAlerts, pass } from './app';

/** One write, for the fault table. `Given` is what `before` has made, such as an id. */
export interface Step<Given = unknown> {
  /** Brings app and sandbox to where the rider can press; runs before each fault. */
  before?(): Given | Promise<Given>;
  /** The request that the test makes fail. */
  request: Pick<ArrangedAnswer, 'path' | 'method' | 'service'>;
  press(given: Given): { type: string };
  /** How often the write has worked in the sandbox, or whether it has. What `before` has done is subtracted. */
  count(given: Given): number | boolean;
  /** Whether the app shows what the sandbox holds. */
  agrees(state: RootState, given: Given): boolean;
  /** Repeating the request does no harm, so after a lost answer the app doesn't check it: the rider presses again. */
  mayRepeat?: boolean;
  /** The write may be done twice if the first request arrives only after the rider has pressed again. */
  mayComeLate?: boolean;
  /** The loads that show a write which came late, if the next press doesn't. Polls and screens begin them. */
  shownBy?: { type: string }[];
  /** Alerts that report success. */
  thanks?: RegExp;
  /** Whether a sheet or screen shows the failure, instead of an alert. */
  isTold?(state: RootState): boolean;
  /** The request's time limit in milliseconds: by default 20 s. Uploads and payments have 60 s. */
  limit?: number;
}

type Fault = (limit: number) => Partial<ArrangedAnswer> | 'offline';

const faults: Record<string, Fault> = {
  refused: () => ({ status: 409, body: { errorCode: 'X1', userMessage: 'Not now.' } }),
  'broken off': () => ({ status: 503, body: '' }),
  'failed without a word': () => ({ status: 500, body: '' }),
  'garbled after it worked': () => ({ garbled: true, afterEffect: true }),
  'silent, nothing done': () => ({ hang: true }),
  'silent after it worked': () => ({ hang: true, afterEffect: true }),
  'slower than the app waits': (limit) => ({ delay: limit + 1000 }),
  'lost with the connection': () => ({ drop: true, afterEffect: true }),
  offline: () => 'offline',
};

/** The paths of all progress flags that are on. */
function flagsOn(value: unknown, path = ''): string[] {
  if (typeof value !== 'object' || value === null || Array.isArray(value)) return [];
  return Object.entries(value).flatMap(([key, field]) =>
    field === true && /inPro(gr|c)ess/i.test(key) ? [path + key] : flagsOn(field, `${path}${key}.`),
  );
}

function goOffline() {
  const spies = [
    jest.spyOn(navigator, 'onLine', 'get').mockReturnValue(false),
    jest.spyOn(globalThis, 'fetch').mockRejectedValue(new TypeError('Failed to fetch')),
  ];
  return () => {
    for (const spy of spies) spy.mockRestore();
  };
}

async function failOnce<Given>(app: App, step: Step<Given>, makeFault: Fault) {
  const { store, world } = app;
  const given = (await step.before?.()) as Given;
  await pass(2000);
  dismissAlerts();
  store.dispatch(setNetworkRequestError(false));
  world.record.clear();

  const countBefore = Number(step.count(given));
  const effects = () => Number(step.count(given)) - countBefore;
  const flagsBefore = flagsOn(store.getState());
  const expectRest = async () => {
    const left = () => flagsOn(store.getState()).filter((flag) => !flagsBefore.includes(flag));
    // A poll may be running right now.
    if (left().length > 0) await pass(2000);
    expect({ flagsLeftOn: left() }).toEqual({ flagsLeftOn: [] });
  };
  const expectAgreement = () =>
    expect({ agrees: step.agrees(store.getState(), given) }).toEqual({ agrees: true });

  const limit = step.limit ?? 20_000;
  const fault = makeFault(limit);
  let isToldOnScreen = false;
  const look = () => {
    const state = store.getState();
    isToldOnScreen ||= Boolean(step.isTold?.(state));
  };
  const stopWatching = store.subscribe(look);
  const goOnline = fault === 'offline' ? goOffline() : undefined;
  if (fault !== 'offline') world.answers.arrange({ ...step.request, ...fault });
  store.dispatch(step.press(given));
  await pass(5000);
  goOnline?.();
  await pass(limit + 30_000);
  look();
  stopWatching();

  const { method, path } = step.request;
  const sent = world.record
    .list()
    .filter((each) => (method ? each.method === method : each.method !== 'GET'))
    .filter((each) => fitsPath(path, each.path));
  // The request was sent once, and the app has not repeated it.
  expect({ sent: sent.length }).toEqual({ sent: fault === 'offline' ? 0 : 1 });
  await expectRest();
  const complaints = dismissAlerts().filter((text) => !step.thanks?.test(text));
  expect(complaints).toEqual(complaints.slice(0, 1));
  if (effects() === 0) {
    expect({ isTold: complaints.length > 0 || isToldOnScreen }).toEqual({ isTold: true });
  }
  // If the request arrives after the app has looked whether it worked, only the next press finds out.
  const isLate = fault !== 'offline' && fault.delay !== undefined;
  const isUnknownToApp = (step.mayRepeat || isLate) && !step.agrees(store.getState(), given);
  if (!isUnknownToApp) expectAgreement();

  if (effects() === 0 || isUnknownToApp) {
    store.dispatch(step.press(given));
    await pass(10_000);
  }
  if (isLate && step.shownBy) {
    for (const load of step.shownBy) store.dispatch(load);
    await pass(2000);
  }
  if (step.mayRepeat || (isLate && step.mayComeLate)) expect(effects()).toBeGreaterThan(0);
  else expect({ effects: effects() }).toEqual({ effects: 1 });
  await expectRest();
  expectAgreement();
  dismissAlerts();
}

/**
 * The fault table: makes each write fail once in every way, and expects the same of all. No progress flag stays on; the
 * rider is told of a write that did not work, by one alert at most; app and sandbox agree; nothing is done twice; the
 * next press works.
 */
export function testFaults<Given>(app: App, steps: Record<string, Step<Given>>) {
  describe.each(Object.entries(steps))('%s', (_, step) => {
    test.each(Object.entries(faults))('%s', (_, fault) => failOnce(app, step, fault));
  });
}
