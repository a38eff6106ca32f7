import type { Map as MapLibreMap } from 'maplibre-gl';

export interface Drawings {
  /** How often React has rendered. */
  renders: number;
  /** How often the map has received vehicles to draw, since `countMapData`. */
  mapData: number;
}

/** What the bench reads in a page, be it the app or the bare page. */
interface Probe extends Drawings {
  /** Resolves when the map shows vehicles, with the milliseconds since the page was opened. */
  firstVehicles: Promise<number>;
  /** The page's first map. */
  map: Promise<MapLibreMap>;
  /** The map that the page has now. */
  findMap(): MapLibreMap | undefined;
  /** Resolves `map` if it exists by now. Called after each React render, and by the bare page. */
  look(): void;
  countMapData(map: MapLibreMap): void;
  /** While true, data for the map is counted but not drawn. */
  isMapFrozen: boolean;
}

declare global {
  interface Window {
    probe: Probe;
    /** Set by the bare page. */
    map?: MapLibreMap;
  }
}

/** Runs in the page before any of its own scripts, so it can use nothing from outside itself. */
export function installProbe() {
  type Fiber = { return: Fiber | null; alternate: Fiber | null; memoizedState: Hook | null };
  type Hook = { memoizedState: unknown; next: Hook | null };
  const isMap = (value: unknown): value is MapLibreMap =>
    typeof (value as MapLibreMap | null)?.queryRenderedFeatures === 'function';

  /** The app doesn't publish its map: this finds it in the state of a component around the canvas. */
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
      // React keeps two copies of each component and alternates between them: either may have the newest state.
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
          // The app's map begins to draw while its screen is still hidden.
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

  // React reports its renders to this hook for developer tools, also in a production build.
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
