/*
 * Tests the web board together with its drawing against a fake map that records what it is told.
 * The fake keeps layers in an array, lowest first, and notes each source update as a short text,
 * so the tests compare plain lists. For presses, a test sets the features under the finger itself.
 */
import type { Map as MapLibreMap } from 'maplibre-gl';
import { Board } from './board.web';
import { Drawing } from './drawing.web';
import type { MapFeature, MapLayer, MapSourceProps } from './types';

/** Keeps what the library would draw: its layers in their order and each source's data. */
function fakeMap(styleLayers: { id: string; type: string }[] = []) {
  // Copied, because adding and removing layers changes the array in place.
  const layers = [...styleLayers];
  const data: string[] = [];
  let hits: { layer: string; key: number; at: [number, number] }[] = [];
  const source = {
    setData: () => data.push('all'),
    // Notes only the counts: one removed, one added and one updated feature read "-1 +1 ~1".
    updateData: ({ remove, add, update }: Record<string, unknown[]>) =>
      data.push(`-${remove?.length} +${add?.length} ~${update?.length}`),
  };
  const map = {
    addSource: () => data.push('new'),
    removeSource: () => undefined,
    getSource: () => source,
    getLayersOrder: () => layers.map(({ id }) => id),
    getLayer: (name: string) => layers.find(({ id }) => id === name),
    addLayer: (layer: (typeof layers)[number], before?: string) => {
      // Without a known layer to go beneath, the index is -1 and the layer goes to the end, which
      // is the top.
      const position = layers.findIndex(({ id }) => id === before);
      layers.splice(position < 0 ? layers.length : position, 0, layer);
    },
    removeLayer: (id: string) =>
      layers.splice(
        layers.findIndex((layer) => layer.id === id),
        1,
      ),
    // Coordinates serve as pixels unchanged, so distances in the press test can be read off
    // directly.
    project: ([x, y]: [number, number]) => ({ x, y }),
    // The box is ignored, but hits on layers that weren't asked for are left out, as in the
    // library.
    queryRenderedFeatures: (_box: unknown, { layers: asked }: { layers: string[] }) =>
      hits
        .filter(({ layer }) => asked.includes(layer))
        .map(({ layer, key, at }) => ({
          layer: { id: layer },
          properties: { key },
          geometry: { type: 'Point', coordinates: at },
        })),
  };
  return {
    map: map as unknown as MapLibreMap,
    data,
    order: () => layers.map(({ id }) => id),
    underFinger: (next: typeof hits) => {
      hits = next;
    },
  };
}

const feature = (key: number, longitude = 0): MapFeature<never> => ({
  key,
  geometry: { type: 'Point', coordinates: [longitude, 0] },
  item: undefined as never,
});
/**
 * The id equals the place, so the recorded order reads like the stack.
 */
const area = (place: string): MapLayer => ({
  kind: 'fill',
  id: place,
  place,
  color: 'red',
  opacity: 1,
});
const dot = (place: string): MapLayer => ({
  kind: 'circle',
  id: place,
  place,
  color: 'red',
  radius: 1,
});
const source = (layer: MapLayer, more?: Partial<MapSourceProps<never>>): MapSourceProps<never> => ({
  id: `${layer.id} source`,
  features: [feature(1)],
  layers: [layer],
  ...more,
});

const stack = ['low', 'middle', 'high'];

// Sources arrive before and after opening, and "middle" before "low". Areas must still end up
// beneath "names" in stack order, and the dot above it.
test('layers keep the order of the stack, and areas are below the style’s names', () => {
  const { map, order } = fakeMap([
    { id: 'streets', type: 'line' },
    { id: 'names', type: 'symbol' },
  ]);
  const board = new Board();
  board.put(source(dot('high')));
  board.open(new Drawing(map, stack));
  board.put(source(area('middle')));
  board.put(source(area('low')));
  expect(order()).toEqual(['streets', 'low', 'middle', 'names', 'high']);

  // What was removed must stay away on the next map, while the two remaining sources are drawn
  // again without another `put`.
  board.remove('low source');
  const dark = fakeMap();
  board.close();
  board.open(new Drawing(dark.map, stack));
  expect(dark.order()).toEqual(['middle', 'high']);
});

// Four puts leave three entries, since a new array with the same features sends nothing.
test('the map gets only what has changed', () => {
  const { map, data } = fakeMap();
  const board = new Board();
  board.open(new Drawing(map, stack));
  const features = Array.from({ length: 9 }, (_, key) => feature(key));
  const layers = [dot('low')];
  const put = (next: MapFeature<never>[]) => board.put({ id: 'vehicles', features: next, layers });

  put(features);
  put([...features]);
  // Key 0 moves, key 8 goes and key 20 comes: three changes among nine features, few enough for a
  // partial update.
  put([feature(0, 1), ...features.slice(1, 8), feature(20)]);
  // Now key 20 goes, key 8 returns and the other eight move. Ten changes for nine features make
  // sending everything the better choice.
  put(features.map(({ key }) => feature(Number(key), 5)));
  expect(data).toEqual(['new', '-1 +1 ~1', 'all']);
});

test('with a new area all areas are sent again, so that each is above those before it', () => {
  const { map, data } = fakeMap();
  const board = new Board();
  board.open(new Drawing(map, stack));
  // All zones have the same empty shape, so only the new key 1 differs between the two lists.
  const zone = (key: number): MapFeature<never> => ({
    ...feature(key),
    geometry: { type: 'Polygon', coordinates: [] },
  });
  const layers = [area('low')];
  const put = (keys: number[]) =>
    board.put({ id: 'zones', features: keys.map((key) => zone(key)), layers });
  put([2, 3, 4]);
  put([1, 2, 3, 4]);
  expect(data).toEqual(['new', 'all']);
});

test('a press goes to the closest feature of the highest layer that takes presses', () => {
  const { map, underFinger } = fakeMap();
  const board = new Board();
  const pressed: string[] = [];
  const onPress = (name: string) => (hit: MapFeature) => pressed.push(`${name} ${hit.key}`);
  board.open(new Drawing(map, stack));
  board.put(source(dot('high')));
  board.put(
    source(dot('middle'), { features: [feature(1), feature(2)], onPress: onPress('middle') }),
  );
  board.put(source(dot('low'), { onPress: onPress('low') }));
  // "high" lies on top but takes no presses. Within "middle", key 2 is about 1.4 pixels away and
  // key 1 about 12.7. "low" is hit exactly, yet loses because it is lower.
  underFinger([
    { layer: 'high', key: 1, at: [0, 0] },
    { layer: 'middle', key: 1, at: [9, 9] },
    { layer: 'middle', key: 2, at: [1, 1] },
    { layer: 'low', key: 1, at: [0, 0] },
  ]);
  expect(board.press({ x: 0, y: 0 })).toBe(true);
  expect(pressed).toEqual(['middle 2']);

  // With only an unpressable layer under the finger, the press is left to the caller.
  underFinger([{ layer: 'high', key: 1, at: [0, 0] }]);
  expect(board.press({ x: 0, y: 0 })).toBe(false);
});
