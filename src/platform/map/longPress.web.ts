import type { Map as MapLibreMap } from 'maplibre-gl';

const LONG_PRESS = 500;

/** The library has no long press: a finger that rests for half a second makes one. */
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
  /** The click after a long press doesn't count. */
  return { stop, justHappened: () => happened };
}
