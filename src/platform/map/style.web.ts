import type { Map as MapLibreMap, StyleSpecification } from 'maplibre-gl';
import { Drawing } from './drawing.web';
import { servedStyle } from './servedStyle';
import type { MapStart } from './types';

/** What stands under the vehicles when no style can be had. */
const BARE_STYLE: StyleSpecification = {
  version: 8,
  sources: {},
  layers: [{ id: 'ground', type: 'background', paint: { 'background-color': '#eef1f3' } }],
};

const styles = new Map<string, Promise<StyleSpecification>>();

/** The vehicles wait for it. */
const STYLE_LIMIT = 8000;

async function fetchStyle(address: string) {
  const answer = await fetch(address, { signal: AbortSignal.timeout(STYLE_LIMIT) });
  if (!answer.ok) throw new Error(`The map style answered ${answer.status}`);
  return (await answer.json()) as StyleSpecification;
}

function loadStyle(styleAddress: string): Promise<StyleSpecification> {
  const known = styles.get(styleAddress);
  if (known) return known;
  const fetchIt = () => fetchStyle(servedStyle(styleAddress));
  const style = fetchIt()
    .catch(fetchIt)
    .catch((error) => {
      console.warn('The map is drawn without its style:', error);
      styles.delete(styleAddress);
      return BARE_STYLE;
    });
  styles.set(styleAddress, style);
  return style;
}

interface Worn {
  address: string;
  /** Nothing where another style was wanted before this one came. */
  drawing: Promise<Drawing | undefined>;
}

const worn = new WeakMap<MapLibreMap, Worn>();

type StyledStack = Pick<MapStart, 'styleAddress' | 'stack'>;

async function changeStyle(map: MapLibreMap, { styleAddress, stack }: StyledStack) {
  const style = await loadStyle(styleAddress);
  // Another one is wanted by now: whoever asked for this one waits no longer.
  if (worn.get(map)?.address !== styleAddress) return undefined;
  await new Promise<void>((resolve) => {
    map.once('style.load', () => resolve());
    map.setStyle(style, { diff: false });
  });
  return new Drawing(map, stack);
}

/** Resolves once the map can be drawn on. All that draw on one map share its stack. */
export function wearStyle(map: MapLibreMap, start: StyledStack) {
  const present = worn.get(map);
  if (present?.address === start.styleAddress) return present.drawing;
  const next: Worn = { address: start.styleAddress, drawing: Promise.resolve(undefined) };
  worn.set(map, next);
  next.drawing = changeStyle(map, start);
  return next.drawing;
}
