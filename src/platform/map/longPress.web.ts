import type { Map as MapLibreMap } from 'maplibre-gl';

const LONG_PRESS = 500;

/** The library knows clicks only: a finger that stays where it is for half a second is ours. */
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
  /** The click that follows such a press is not one of its own. */
  return { stop, justHappened: () => happened };
}
