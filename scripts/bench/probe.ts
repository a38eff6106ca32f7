import type { Map as MapLibreMap } from 'maplibre-gl';

export interface Drawings {
  /** How often React has drawn something. */
  renders: number;
  /** How often the map was handed data to draw, since `countMapData`. */
  mapData: number;
}

/** What the bench reads in a page, the app or the bare one. */
interface Probe extends Drawings {
  /** Resolves with the time since the page was opened. */
  firstVehicles: Promise<number>;
  map: Promise<MapLibreMap>;
  /** The one that is there now. */
  findMap(): MapLibreMap | undefined;
  /** Whether the map is there: asked at each of React's drawings, and by the bare page, not all the time. */
  look(): void;
  countMapData(map: MapLibreMap): void;
  /** Keeps counted data from the map. */
  isMapFrozen: boolean;
}

declare global {
  interface Window {
    probe: Probe;
    /** The bare page's. */
    map?: MapLibreMap;
  }
}

/** Runs in the page before any of its own scripts; stands alone, so nothing from outside is used. */
export function installProbe() {
  type Fiber = { return: Fiber | null; alternate: Fiber | null; memoizedState: Hook | null };
  type Hook = { memoizedState: unknown; next: Hook | null };
  const isMap = (value: unknown): value is MapLibreMap =>
    typeof (value as MapLibreMap | null)?.queryRenderedFeatures === 'function';

  /** The app keeps its map to itself: it is found in the state of the component around the canvas. */
  function findMap(): MapLibreMap | undefined {
    if (isMap(window.map)) return window.map;
    let element = document.querySelector('.maplibregl-map')?.parentElement;
    const ownKey = () =>
      element && Object.keys(element).find((name) => name.startsWith('__reactFiber'));
    while (element && !ownKey()) element = element.parentElement;
    const key = ownKey();
    if (!element || !key) return undefined;
    let fiber = (element as unknown as Record<string, Fiber>)[key] ?? null;
    for (; fiber; fiber = fiber.return) {
      // React draws in two copies by turns: the newest state stands in either.
      for (const copy of [fiber, fiber.alternate]) {
        let hook = copy?.memoizedState;
        for (; hook && typeof hook === 'object' && 'next' in hook; hook = hook.next) {
          if (isMap(hook.memoizedState)) return hook.memoizedState;
        }
      }
    }
    return undefined;
  }

  let isFound = false;
  let show: (map: MapLibreMap) => void;
  const map = new Promise<MapLibreMap>((resolve) => {
    show = resolve;
  });
  const firstVehicles = map.then(
    (found) =>
      new Promise<number>((resolve) => {
        let isAwaited = false;
        const check = () => {
          // The app's map begins to draw before its screen opens.
          if (!found.getContainer().checkVisibility({ visibilityProperty: true })) {
            if (isAwaited) return;
            isAwaited = true;
            requestAnimationFrame(() => {
              isAwaited = false;
              check();
            });
            return;
          }
          const layers = found
            .getLayersOrder()
            .filter((id) => found.getLayer(id)?.source === 'vehicles');
          if (!layers.length || !found.queryRenderedFeatures({ layers }).length) return;
          found.off('render', check);
          resolve(performance.now());
        };
        found.on('render', check);
      }),
  );
  const probe: Probe = {
    map,
    findMap,
    look() {
      const found = isFound ? undefined : findMap();
      if (!found) return;
      isFound = true;
      show(found);
    },
    firstVehicles,
    renders: 0,
    mapData: 0,
    isMapFrozen: false,
    countMapData(found) {
      const source = Object.getPrototypeOf(found.getSource('vehicles'));
      for (const name of ['setData', 'updateData']) {
        const original = source[name];
        source[name] = function count(this: unknown, ...rest: unknown[]) {
          probe.mapData += 1;
          return probe.isMapFrozen ? this : original.apply(this, rest);
        };
      }
    },
  };
  window.probe = probe;

  // The place where React reports to its developer tools, also in a production build.
  Object.assign(window, {
    __REACT_DEVTOOLS_GLOBAL_HOOK__: {
      supportsFiber: true,
      inject: () => 1,
      onCommitFiberRoot: () => {
        probe.renders += 1;
        probe.look();
      },
      onCommitFiberUnmount: () => {},
    },
  });
}
