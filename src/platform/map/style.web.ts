import type { Map as MapLibreMap, StyleSpecification } from 'maplibre-gl';
import { servedStyle } from './servedStyle';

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

const worn = new WeakMap<MapLibreMap, { address: string; ready: Promise<void> }>();

async function changeStyle(map: MapLibreMap, address: string) {
  const style = await loadStyle(address);
  // Another one is wanted by now: whoever asked for this one waits no longer.
  if (worn.get(map)?.address !== address) return;
  await new Promise<void>((resolve) => {
    map.once('style.load', () => resolve());
    map.setStyle(style, { diff: false });
  });
}

/** Resolves once the map can be drawn on. */
export function wearStyle(map: MapLibreMap, address: string): Promise<void> {
  const present = worn.get(map);
  if (present?.address === address) return present.ready;
  const next = { address, ready: Promise.resolve() };
  worn.set(map, next);
  next.ready = changeStyle(map, address);
  return next.ready;
}
