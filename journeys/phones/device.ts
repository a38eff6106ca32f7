// Simulates the phone's own side for the app and its kits: storage, network, position, camera.
import { randomFillSync, randomUUID } from 'node:crypto';
import { readFileSync } from 'node:fs';
import type { View } from './views.ts';
import { WINDOW } from './views.ts';

/**
 * The two platforms expect some answers in different shapes, so the code below branches on this.
 */
export type Platform = 'android' | 'ios';
type Module = Record<string, unknown>;
type Answer = (...values: unknown[]) => void;
type Pair = [string, string];

/**
 * Serves as both the phone's position and the centre of the map, so the rider stands in the middle
 * of what is drawn.
 */
const MIDDLE = { latitude: 48.2067034, longitude: 16.3701653 };
/**
 * Used for the first metrics and again for the event of the safe area view, so the layout does not
 * shift when the event comes.
 */
const INSETS = { top: 47, right: 0, bottom: 34, left: 0 };
const FRAME = { x: 0, y: 0, width: WINDOW.width, height: WINDOW.height };
/**
 * The path is relative to the directory in which the process was started.
 */
const PICTURE = 'sandbox/assets/tutorials/park.png';

/**
 * A function instead of a shared object, so each caller gets its own answer. It serves the camera
 * as it is and the position with an addition.
 */
const granted = async () => ({ status: 'granted', granted: true, canAskAgain: true });
/** The exact position: with an approximate one, a notice would cover the map. */
const located = async () => ({ ...(await granted()), android: { accuracy: 'fine' } });
/**
 * Answers after the current call has returned, as native code does. An immediate callback could
 * run before the caller has finished its own preparations.
 */
const soon = (answer: Answer, ...values: unknown[]) => void setTimeout(answer, 0, ...values);
/**
 * For modules that the app subscribes to: subscribing works, but no event ever follows from here.
 */
const silent = { addListener() {}, removeListeners() {} };

/**
 * Takes the place of native code that no test depends on: it has every field, and every function returns another such
 * object.
 */
export function anything(name: string): unknown {
  // The proxy's target must be an ordinary function, because a proxy can be called or used with
  // `new` only if its target can.
  function kit() {}
  return new Proxy(kit, {
    get(_, key) {
      // Lets the object take part in sums and texts instead of throwing: it counts as 0 where a
      // number is wanted and gives its name elsewhere.
      if (key === Symbol.toPrimitive) return (hint: string) => (hint === 'number' ? 0 : name);
      // An array's iterator reads `length` from the object it is called on. That is 0 here, so a
      // loop or a spread ends at once.
      if (key === Symbol.iterator) return [][Symbol.iterator];
      // With a `then`, `await` would take the object for a promise and wait forever, because
      // calling it resolves nothing.
      if (typeof key === 'symbol' || key === 'then') return undefined;
      if (key === 'prototype') return kit.prototype;
      if (key === 'toString' || key === 'toJSON') return () => name;
      // The name grows with the path, which helps in error messages: `open` of `Kit` is
      // `Kit.open`, and calling that gives `Kit.open()`.
      return key === 'length' ? 0 : anything(`${name}.${key}`);
    },
    apply: () => anything(`${name}()`),
    construct: () => anything(`new ${name}`) as object,
    // Checks with `in` succeed for every name, in line with having every field.
    has: () => true,
  });
}

/** The state that the map reports once it is drawn. */
const drawnMap = (isIos: boolean) => {
  const { latitude, longitude } = MIDDLE;
  const state = {
    properties: {
      center: [longitude, latitude],
      bounds: {
        ne: [longitude + 0.005, latitude + 0.004],
        sw: [longitude - 0.005, latitude - 0.004],
      },
      zoom: 15,
      heading: 0,
      pitch: 0,
    },
  };
  // The map's library receives an object on iOS but JSON text on Android.
  return isIos ? state : JSON.stringify(state);
};

/** Sends the events that native views report by themselves. */
export const reportsOf =
  (platform: Platform) =>
  (view: View, send: (view: View, event: string, payload?: object) => void) => {
    if (view.name === 'RNCSafeAreaProvider')
      send(view, 'topInsetsChange', { insets: INSETS, frame: FRAME });
    if (view.name === 'RNSScreen') send(view, 'topAppear');
    // Compared by its ending, since the view's name may carry a prefix.
    if (view.name.endsWith('ExpoCamera')) send(view, 'topCameraReady');
    if (view.name === 'RNMBXMapView') {
      const payload = drawnMap(platform === 'ios');
      // The camera event comes before the idle one, as when a map settles. Both type names must
      // match `EventTypes` of `RNMBXModule` below.
      send(view, 'topCameraChanged', { type: 'camerachanged', payload });
      send(view, 'topMapChange', { type: 'mapidle', payload });
    }
  };

/** Sends an upload, which the app leaves to the phone's own network stack. */
async function upload(
  {
    url,
    method,
    headers,
    parts,
  }: { url: string; method: string; headers: Pair[]; parts: Module[] },
  tell: (event: string, ...values: unknown[]) => void,
) {
  const body = new FormData();
  // The content of each part is replaced by the same picture. Just the field, the type and the
  // name come from the app, so the file it points to need not exist.
  for (const { fieldName, type, name } of parts) {
    body.append(
      String(fieldName),
      new Blob([readFileSync(PICTURE)], { type: String(type) }),
      String(name),
    );
  }
  const answer = await fetch(url, { method, headers, body });
  // The app puts its answer together from these events, so their order matters: status and
  // headers, then the text, then the end with an empty error and no timeout.
  tell('didReceiveNetworkResponse', answer.status, Object.fromEntries(answer.headers), url);
  tell('didReceiveNetworkData', await answer.text());
  tell('didCompleteNetworkResponse', '', false);
}

/** React Native's own modules, and those of libraries that are built in the same way. */
export function createModules(
  platform: Platform,
  emit: (event: string, values: unknown[]) => void,
) {
  const isIos = platform === 'ios';
  // Belongs to one call of `createModules`: what the app stores lasts as long as these modules,
  // and a new set starts empty.
  const store = new Map<string, string>();
  let requests = 0;
  // A request without form data gives an empty list, so `upload` sends an empty form.
  const partsOf = (data: unknown) => (data as { formData?: Module[] }).formData ?? [];
  // Puts the request's number in front of the values, by which the app assigns each event to its
  // request.
  const teller =
    (id: number) =>
    (event: string, ...values: unknown[]) =>
      emit(event, [id, ...values]);
  const constants = (values: object) => ({ getConstants: () => values });
  const version = { reactNativeVersion: { major: 0, minor: 88, patch: 2 }, isTesting: false };

  const modules: Record<string, Module> = {
    PlatformConstants: constants(
      isIos
        ? { ...version, osVersion: '19.0', systemName: 'iOS', interfaceIdiom: 'phone' }
        : { ...version, Version: 35, Release: '15', uiMode: 'normal' },
    ),
    DeviceInfo: constants({
      Dimensions: isIos
        ? { window: WINDOW, screen: WINDOW }
        : { windowPhysicalPixels: physical(), screenPhysicalPixels: physical() },
    }),
    SourceCode: constants({ scriptURL: 'file:///app.bundle' }),
    I18nManager: constants({ isRTL: false, doLeftAndRightSwapInRTL: true }),
    RNCSafeAreaContext: constants({ initialWindowMetrics: { insets: INSETS, frame: FRAME } }),
    AppState: {
      ...silent,
      ...constants({ initialAppState: 'active' }),
      getCurrentAppState: (answer: Answer) => soon(answer, { app_state: 'active' }),
    },
    Appearance: { ...silent, getColorScheme: () => 'light' },
    RNCAsyncStorage: {
      // A missing key is answered with null, not left out: asked for a and b with only a stored,
      // it gives a with its value and b with null. The first value of the callback is the error.
      multiGet: (keys: string[], answer: Answer) =>
        soon(
          answer,
          null,
          keys.map((key) => [key, store.get(key) ?? null]),
        ),
      multiSet(pairs: Pair[], answer: Answer) {
        for (const [key, value] of pairs) store.set(key, value);
        soon(answer, null);
      },
      multiRemove(keys: string[], answer: Answer) {
        for (const key of keys) store.delete(key);
        soon(answer, null);
      },
    },
    RNCNetInfo: {
      ...silent,
      configure() {},
      getCurrentState: async () => ({ type: 'wifi', isConnected: true, details: {} }),
    },
    ImageLoader: { getSize: async () => (isIos ? [120, 138] : { width: 120, height: 138 }) },
    NativePerformanceCxx: { now: () => performance.now(), timeOrigin: () => 0 },
    NativeMicrotasksCxx: { queueMicrotask },
    RNMBXModule: {
      EventTypes: { CameraChanged: 'camerachanged', MapIdle: 'mapidle' },
      setAccessToken: async () => 'set',
    },
    Networking: {
      ...silent,
      // Aborting has no effect, so an upload that has begun runs to its end and reports its
      // events.
      abortRequest() {},
      sendRequest: isIos
        ? ({ data, ...query }: Module, begun: Answer) => {
            // On iOS the module chooses the number and must tell it before the upload starts, or
            // the app could not place the events. On Android the app brings its own number.
            const id = ++requests;
            begun(id);
            const headers = Object.entries(query.headers as Record<string, string>);
            void upload(
              { ...(query as { url: string; method: string }), headers, parts: partsOf(data) },
              teller(id),
            );
          }
        : (method: string, url: string, id: number, headers: Pair[], data: unknown) =>
            void upload({ url, method, headers, parts: partsOf(data) }, teller(id)),
    },
  };
  return modules;
}

/**
 * Android reports real pixels where iOS reports points, so the sizes are multiplied by the scale.
 * A width of 390 at scale 3 would become 1170, with a density of 160 * 3 = 480.
 */
const physical = () => {
  const { width, height, scale, fontScale } = WINDOW;
  return {
    width: width * scale,
    height: height * scale,
    scale,
    fontScale,
    densityDpi: 160 * scale,
  };
};

/** The modules of Expo's libraries. */
export function createExpoModules(): Record<string, Module> {
  // Kept apart from the store in `createModules`, as the phone's secure storage is separate from
  // the app's ordinary one.
  const secrets = new Map<string, string>();
  const place = async () => ({ coords: { ...MIDDLE, accuracy: 5 }, timestamp: Date.now() });
  const permissions = {
    getCameraPermissionsAsync: granted,
    requestCameraPermissionsAsync: granted,
  };
  // No file stands behind this address. `upload` sends its own picture, so nothing has to read it.
  const camera = { takePicture: async () => ({ uri: 'file:///photo.jpg', width: 30, height: 40 }) };
  return {
    ExponentConstants: { manifest: '{"name":"App","slug":"app"}', executionEnvironment: 'bare' },
    ExpoSecureStore: {
      getValueWithKeyAsync: async (key: string) => secrets.get(key) ?? null,
      // The value comes before the key here, the reverse of `Map.set`.
      setValueWithKeyAsync: async (value: string, key: string) => void secrets.set(key, value),
      deleteValueWithKeyAsync: async (key: string) => void secrets.delete(key),
    },
    ExpoCrypto: {
      // Fills the caller's own array and returns nothing, so the caller has to go on using the
      // array it passed.
      getRandomValues: (list: Uint8Array) => void randomFillSync(list),
      randomUUID,
    },
    ExpoLocation: {
      getForegroundPermissionsAsync: located,
      requestForegroundPermissionsAsync: located,
      getCurrentPositionAsync: place,
      getLastKnownPositionAsync: place,
      // Watching succeeds but reports no movement, so the app learns its position by asking for
      // it.
      watchPositionImplAsync: async () => {},
      watchDeviceHeading: async () => {},
      hasServicesEnabledAsync: async () => true,
    },
    ExpoLocalization: {
      // Fixed values keep texts and times the same on every machine, whatever its own language and
      // time zone.
      getLocales: () => [{ languageTag: 'en-GB', languageCode: 'en', textDirection: 'ltr' }],
      getCalendars: () => [{ timeZone: 'Europe/Vienna' }],
    },
    ExpoApplication: { nativeApplicationVersion: '1.0.0', nativeBuildVersion: '1' },
    ExpoDevice: { isDevice: true, modelName: 'Phone' },
    ExpoFontLoader: { loadAsync: async () => {}, getLoadedFonts: () => [] },
    ExpoAsset: { downloadAsync: async (uri: string) => uri },
    ExpoSplashScreen: { preventAutoHideAsync: async () => true, hide() {}, setOptions() {} },
    ExpoLinking: { getLinkingURL: () => null, clearInitialURL() {} },
    ExpoCamera: { ...permissions, ViewPrototypes: { ExpoCamera: camera } },
  };
}
