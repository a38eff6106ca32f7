import type { Map as MapLibreMap, StyleSpecification } from 'maplibre-gl';
import { Drawing } from './drawing.web';
import { servedStyle } from './servedStyle';
import type { MapStart } from './types';

/** A plain background for the vehicles, if no style can be loaded. */
const BARE_STYLE: StyleSpecification = {
  version: 8,
  sources: {},
  layers: [{ id: 'ground', type: 'background', paint: { 'background-color': '#eef1f3' } }],
};

const styles = new Map<string, Promise<StyleSpecification>>();

/** Milliseconds. Vehicles are drawn only after the style, so they must not wait for it too long. */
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
  /** Resolves with undefined if another style was chosen meanwhile. */
  drawing: Promise<Drawing | undefined>;
}

const worn = new WeakMap<MapLibreMap, Worn>();

type StyledStack = Pick<MapStart, 'styleAddress' | 'stack'>;

async function changeStyle(map: MapLibreMap, { styleAddress, stack }: StyledStack) {
  const style = await loadStyle(styleAddress);
  // Another style was chosen meanwhile.
  if (worn.get(map)?.address !== styleAddress) return undefined;
  await new Promise<void>((resolve) => {
    map.once('style.load', () => resolve());
    map.setStyle(style, { diff: false });
  });
  return new Drawing(map, stack);
}

/** Gives the map a style, and resolves when the map can be drawn on. The stack of a map never changes. */
export function wearStyle(map: MapLibreMap, start: StyledStack) {
  const present = worn.get(map);
  if (present?.address === start.styleAddress) return present.drawing;
  const next: Worn = { address: start.styleAddress, drawing: Promise.resolve(undefined) };
  worn.set(map, next);
  next.drawing = changeStyle(map, start);
  return next.drawing;
}
