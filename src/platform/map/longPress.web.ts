import type { Map as MapLibreMap } from 'maplibre-gl';

const LONG_PRESS = 500;

/** Calls `onLongPress` when a finger has rested on the map for half a second. The library has no such event. */
export function watchLongPress(map: MapLibreMap, onLongPress: () => void) {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let happened = false;
  const stop = () => clearTimeout(timer);
  const start = () => {
    stop();
    happened = false;
    timer = setTimeout(() => {
      happened = true;
      onLongPress();
    }, LONG_PRESS);
  };
  map.on('mousedown', start);
  map.on('touchstart', ({ points }) => (points.length === 1 ? start() : stop()));
  for (const end of ['mouseup', 'touchend', 'touchcancel', 'movestart'] as const) map.on(end, stop);
  /** The click that follows a long press doesn't count as a press: ask `justHappened`. */
  return { stop, justHappened: () => happened };
}
