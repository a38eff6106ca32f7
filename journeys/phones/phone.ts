// Runs the app as it is built for phones, with its real libraries. Only the phone's own side is simulated.
import { randomUUID } from 'node:crypto';
import { setTimeout as pause } from 'node:timers/promises';
import { createContext, runInContext } from 'node:vm';
import { SANDBOX_PLACE } from '../../scripts/expo.ts';
import { readPhoneApp } from '../../scripts/phoneApps.ts';
import type { Hands } from '../hands.ts';
import { anything, createExpoModules, createModules, type Platform, reportsOf } from './device.ts';
import { createViews, textOf, type View } from './views.ts';

type Module = Record<string, unknown>;
type Run = (id: number) => void;

/** Native modules that may be missing: the app works without them. */
const ABSENT =
  /DevLauncher|DevMenu|DevSettings|ExpoGo|ExpoUpdates|LocalStorage|SQLite|IntersectionObserver|MutationObserver|IdleCallbacks/;

/** How long a finger stays down, in milliseconds. */
const TOUCH = 150;
/**
 * Milliseconds for which `until` keeps looking before it throws, with the complaints so far in its
 * message.
 */
const PATIENCE = 30_000;

/** Finds native modules by name. `anything` takes the place of what `known` doesn't have. */
function createRegistry(known: Record<string, Module>, create: () => object = () => ({})) {
  // A module is made at the first request and kept, so later requests for the same name get the
  // same object and what was stored on it, such as listeners.
  const made = new Map<string, unknown>();
  return (name: string) => {
    if (ABSENT.test(name)) return null;
    if (!made.has(name)) {
      // The known functions are copied onto the object from `create`. With an `EventEmitter` as
      // that object, `addListener` and `emit` stay reachable through its prototype.
      const own = Object.assign(create(), known[name] ?? { getConstants: () => ({}) });
      const module = new Proxy(own, {
        get: (target, key) => {
          const value = Reflect.get(target, key);
          // `then` must stay undefined: if it were a function, awaiting the module would treat it
          // as a promise and wait for it to settle. Symbols are left out too, as the language
          // itself looks them up.
          if (value !== undefined || typeof key === 'symbol' || key === 'then') return value;
          return anything(`${name}.${key}`);
        },
        has: () => true,
      });
      made.set(name, module);
    }
    return made.get(name);
  };
}

/**
 * Turns a lookup function into an object, so that reading `modules.Name` calls `find('Name')`.
 * Symbols don't reach `find`, whose pattern test would throw on them.
 */
const byName = (find: (name: string) => unknown) =>
  new Proxy(
    {},
    { get: (_, key) => (typeof key === 'symbol' ? undefined : find(key)), has: () => true },
  );

class EventEmitter {
  readonly listeners = new Map<string, Set<(...values: unknown[]) => void>>();
  addListener(event: string, listener: (...values: unknown[]) => void) {
    // `add` returns the set itself, so the next line stores a new set or puts back the old one. A
    // function added twice under one event is held, and called, once.
    const listeners = this.listeners.get(event) ?? new Set();
    this.listeners.set(event, listeners.add(listener));
    return { remove: () => listeners.delete(listener) };
  }
  removeListener() {}
  removeAllListeners() {}
  emit(event: string, ...values: unknown[]) {
    // The set is read live: a listener that an earlier one removes is no longer called, and one
    // added during the round still is.
    for (const listener of this.listeners.get(event) ?? []) listener(...values);
  }
}

const viewConfig = () => ({
  validAttributes: { active: true, mode: true, source: true },
  directEventTypes: { topCameraReady: { registrationName: 'onCameraReady' } },
});

/** Starts the app with the sandbox as its backend. `complaints` collects its warnings, errors and crashes. */
export function startPhone(platform: Platform, sandboxUrl: string) {
  const code = readPhoneApp(platform).replaceAll(SANDBOX_PLACE, sandboxUrl);
  const complaints: string[] = [];
  const complain = (...words: unknown[]) =>
    void complaints.push(
      words.map((word) => (word instanceof Error ? word.stack : String(word))).join(' '),
    );
  // Getters by module name, filled by `RN$registerCallableModule` while the app starts. They are
  // called at the moment of use, not when they are registered.
  const callable: Record<string, () => Record<string, (...values: unknown[]) => unknown>> = {};
  const views = createViews(reportsOf(platform));
  // Events sent before the app has registered its emitter are dropped without an error.
  const emit = (event: string, values: unknown[]) =>
    callable.RCTDeviceEventEmitter?.().emit?.(event, values);

  // Takes the feature flags and their defaults from the build itself. A match with the name
  // `someFlag` and the value `false` becomes `someFlag: () => false`; `JSON.parse` makes it a real
  // boolean, where the text "false" would count as true.
  const flags = code.matchAll(/createNativeFlagGetter\)\('(\w+)', ([\w.]+)\)/g);
  const modules = createRegistry({
    ...createModules(platform, emit),
    NativeDOMCxx: views.document,
    NativeReactNativeFeatureFlagsCxx: Object.fromEntries(
      [...flags].map(([, name, value]) => [name, () => JSON.parse(value ?? '')]),
    ),
    ExceptionsManager: { reportException: ({ message }: Module) => complain(message) },
  });
  const expoModules = createRegistry(createExpoModules(), () => new EventEmitter());

  const timers = new Set<NodeJS.Timeout>();
  // Wraps a timer function so that `stop` can later clear what the app has started with it.
  const timed =
    (set: typeof setTimeout | typeof setInterval) =>
    (...parameters: Parameters<typeof setTimeout>) => {
      const timer = set(...parameters);
      timers.add(timer);
      return timer;
    };
  const native: Module = {
    console: { ...console, log() {}, info() {}, debug() {}, warn: complain, error: complain },
    setTimeout: timed(setTimeout),
    setInterval: timed(setInterval),
    clearTimeout,
    clearInterval,
    setImmediate,
    clearImmediate,
    queueMicrotask,
    // The handle is an ordinary timer, which is why `clearTimeout` can serve as
    // `cancelAnimationFrame`.
    requestAnimationFrame: (draw: (time: number) => void) =>
      setTimeout(() => draw(performance.now()), 16),
    cancelAnimationFrame: clearTimeout,
    atob,
    btoa,
    TextEncoder,
    TextDecoder,
    HermesInternal: {
      hasPromise: () => true,
      useEngineQueue: () => true,
      hasToStringBug: () => false,
    },
    RN$Bridgeless: true,
    RN$registerCallableModule: (name: string, find: (typeof callable)[string]) => {
      callable[name] = find;
    },
    __turboModuleProxy: modules,
    nativeModuleProxy: byName(modules),
    __nativeComponentRegistry__hasComponent: () => true,
    nativeFabricUIManager: views.renderer,
    nativePerformanceNow: () => performance.now(),
    nativeLoggingHook: (message: string, level: number) => level > 1 && complain(message),
    // Code for the phone's drawing thread doesn't run, so nothing is animated.
    __workletsModuleProxy: anything('worklets'),
    __reanimatedModuleProxy: anything('reanimated'),
    expo: {
      modules: byName(expoModules),
      EventEmitter,
      NativeModule: EventEmitter,
      SharedObject: EventEmitter,
      SharedRef: EventEmitter,
      uuidv4: randomUUID,
      getViewConfig: viewConfig,
    },
  };
  // The global object refers to itself under these names, so what the app writes to `global` is
  // visible as a plain global and here as a property of `native`.
  for (const name of ['global', 'globalThis', 'window', 'self']) native[name] = native;
  createContext(native);

  // The last lines of the build run its entry modules. They are left out here and run below, one by one.
  const entry = /^__r\((\d+)\);$/gm;
  // A line `__r(12);` gives the id 12. The order of the lines is kept, because the last entry is
  // treated differently from the others.
  const entries = [...code.matchAll(entry)].map(([, id]) => Number(id));
  // This defines the modules and `__r`, but starts none of the entries.
  runInContext(code.replace(entry, ''), native, { filename: `${platform}.js` });
  const run = native.__r as Run;
  // The last entry waits until `fetch` is replaced: code that it loads may keep its own reference
  // to the function.
  for (const id of entries.slice(0, -1)) run(id);
  // React Native's own `fetch` would need more of the phone's network stack than is simulated here.
  native.fetch = (url: string, { signal, ...request }: RequestInit = {}) => {
    // The app's signal doesn't come from Node, whose `fetch` accepts only its own kind. An abort
    // is therefore passed on to a controller made here.
    const abort = new AbortController();
    signal?.addEventListener('abort', () => abort.abort());
    return fetch(url, { ...request, signal: abort.signal });
  };
  run(entries.at(-1) ?? 0);
  const registry = callable.AppRegistry?.();
  const names = registry?.getAppKeys?.() as string[] | undefined;
  registry?.runApplication?.(names?.at(-1), { rootTag: 1, initialProps: {} });

  async function until<Found>(
    find: () => Found | undefined | false,
    what: unknown,
  ): Promise<Found> {
    // The first look is immediate, the next ones follow 50 ms apart. An error thrown by `find`
    // isn't caught and ends the wait at once.
    for (const end = Date.now() + PATIENCE; Date.now() < end; await pause(50)) {
      const found = find();
      if (found) return found;
    }
    throw new Error(`There is no ${what}. ${complaints.join('\n')}`);
  }
  // A string must equal the whole text, while a pattern may match a part of it. A missing label
  // never fits.
  const fits = (name: string | RegExp, text: unknown) =>
    typeof text === 'string' && (name instanceof RegExp ? name.test(text) : name === text);
  const named = (name: string | RegExp) => (view: View) =>
    fits(name, view.properties.accessibilityLabel) ||
    (view.name === 'RCTText' && fits(name, textOf(view)));
  const isDisabled = ({ properties }: View) =>
    Boolean((properties.accessibilityState as Module | undefined)?.disabled);
  const see = (name: string | RegExp) => until(() => views.find(named(name)).at(-1), name);

  const hands: Hands = {
    on: 'phone',
    async press(name) {
      // One disabled view among the matches is enough to keep waiting, even if another one lies on
      // top.
      await until(() => {
        const found = views.find(named(name));
        return found.length > 0 && !found.some(isDisabled);
      }, name);
      const finger = { identifier: 0, pageX: 20, pageY: 20, locationX: 5, locationY: 5 };
      const touch = (view: View, touches: object[]) => ({
        ...finger,
        touches,
        changedTouches: [{ ...finger, target: view.tag, timestamp: performance.now() }],
      });
      const down = await see(name);
      // At the start the finger is listed in `touches`. At the end that list is empty, as no
      // finger is left on the glass.
      views.send(down, 'topTouchStart', touch(down, [{ ...finger, target: down.tag }]));
      await pause(TOUCH);
      // The app may have drawn a new tree during the pause, so the view is looked up again. If it
      // is gone, the touch ends on the view where it began.
      const up = views.find(named(name)).at(-1) ?? down;
      views.send(up, 'topTouchEnd', touch(up, []));
    },
    async type(name, text) {
      const isField = (view: View) =>
        /TextInput/.test(view.name) &&
        (fits(name, view.properties.accessibilityLabel) || fits(name, view.properties.placeholder));
      const field = await until(() => views.find(isField).at(-1), name);
      // The whole text arrives as one change, not letter by letter.
      views.send(field, 'topChange', { text, eventCount: 1 });
      await pause(TOUCH);
    },
    switchOn: async (name) => views.send(await see(name), 'topChange', { value: true }),
    see: async (text) => void (await see(text)),
    seeButton: async (name) => void (await see(name)),
    closeMenu: () => hands.press('Close drawer'),
    until: async (holds) => void (await until(holds, 'such state')),
  };

  return {
    hands,
    complaints,
    async pressPin(source: string, key: number) {
      const sourceOf = ({ name, properties }: View) =>
        name === 'RNMBXShapeSource' &&
        properties.id === source &&
        String(properties.shape).includes(`"key":${key}`);
      // The shape is JSON text, so this waits until the key appears in it. The features are then
      // parsed and compared by their exact key.
      const pins = await until(() => views.find(sourceOf).at(-1), `pin ${key}`);
      const { features } = JSON.parse(String(pins.properties.shape));
      const hit = features.filter(
        ({ properties }: { properties: Module }) => properties.key === key,
      );
      const payload = { features: hit, coordinates: {}, point: {} };
      // The event carries an object on iOS and JSON text on the other platform.
      views.send(pins, 'topMapboxShapeSourcePress', {
        payload: platform === 'ios' ? payload : JSON.stringify(payload),
      });
    },
    stop() {
      // `clearTimeout` ends intervals as well in Node, so one set holds both kinds.
      for (const timer of timers) clearTimeout(timer);
      // Code that still runs after the clearing can't start new timers or requests through these
      // globals.
      native.setTimeout = native.setInterval = native.fetch = () => undefined;
    },
  };
}
