/** The look of the city's map: light and calm, so that vehicles and zones stand out. */
export const light = {
  land: '#f4f4ee',
  field: '#f0f2e6',
  wood: '#dbe7cf',
  built: '#ebe8e0',
  park: '#d9e9cb',
  grove: '#c6ddb6',
  tree: '#bcd6ab',
  bank: '#e3ebd6',
  square: '#f7f0e0',
  cemetery: '#d5e2cb',
  campus: '#ebe6ee',
  stand: '#e6e2da',
  pitch: '#c2dfb3',
  rail: '#e8e5df',
  track: '#c9c5bd',
  water: '#b3d6e6',
  shore: '#9cc7db',
  building: '#dfdacf',
  wall: '#d0c9bb',
  road: '#ffffff',
  edge: '#dcd6ca',
  avenue: '#fffdf6',
  avenueEdge: '#dccfae',
  path: '#f6f9f0',
  text: '#6f6a60',
  streetText: '#8b857a',
  district: '#8a8577',
  parkText: '#6a8f57',
  waterText: '#5b95b0',
  halo: '#ffffffd9',
};

/**
 * Typed after `light`, so both palettes have the same keys and mapStyle can use either. A colour
 * added to one must be added to the other. Here edge and avenueEdge are equal, so main roads stand
 * out by their filling alone.
 */
const dark: typeof light = {
  land: '#1d2126',
  field: '#1f2427',
  wood: '#212c28',
  built: '#23272d',
  park: '#25332c',
  grove: '#2a3c32',
  tree: '#2f4538',
  bank: '#242e2a',
  square: '#2b2f35',
  cemetery: '#26312c',
  campus: '#292a33',
  stand: '#30343a',
  pitch: '#2c4035',
  rail: '#2a2d32',
  track: '#454a52',
  water: '#15303f',
  shore: '#1d4054',
  building: '#2d3239',
  wall: '#363c44',
  road: '#3a4049',
  edge: '#1b1e23',
  avenue: '#4a505a',
  avenueEdge: '#1b1e23',
  path: '#34433b',
  text: '#a9aeb6',
  streetText: '#8d939c',
  district: '#9aa0a9',
  parkText: '#7fa58d',
  waterText: '#6c9fb8',
  halo: '#1d2126d9',
};

type Step = [zoom: number, value: number];

/** Widths double with each zoom level, as the ground does. */
const grow = (...steps: Step[]) => ['interpolate', ['exponential', 1.6], ['zoom'], ...steps.flat()];
/**
 * Changes evenly between the steps and holds the first and last value outside them. The pairs are
 * flattened because the style format expects zoom and value in turn: [14.6, 0] and [15.4, 1] give
 * 0.5 at zoom 15. Zooms must rise from step to step.
 */
const fade = (...steps: Step[]) => ['interpolate', ['linear'], ['zoom'], ...steps.flat()];
/**
 * A filter for features whose kind is in the list. Without 'literal' the list itself would be read
 * as an expression.
 */
const kind = (...kinds: string[]) => ['in', ['get', 'kind'], ['literal', kinds]];

/**
 * Line widths in pixels without the edge, with rising zooms for grow. A street is 2 wide at zoom
 * 14 and 4 at zoom 15, but about 2.9 halfway, since the curve climbs faster towards the end. The
 * keys double as the kinds that roadLayer filters by and as its layer ids.
 */
const roadWidths: Record<string, Step[]> = {
  path: [
    [13, 0.4],
    [16, 1.8],
    [19, 9],
  ],
  lane: [
    [13, 0.5],
    [15, 2.4],
    [16.5, 7],
    [19, 38],
  ],
  street: [
    [12, 0.4],
    [14, 2],
    [15, 4],
    [16.5, 12],
    [19, 62],
  ],
  collector: [
    [10, 0.5],
    [12, 1.3],
    [14, 3.6],
    [16.5, 17],
    [19, 86],
  ],
  avenue: [
    [8, 0.8],
    [11, 2],
    [14, 5.5],
    [16.5, 25],
    [19, 130],
  ],
  motorway: [
    [7, 1],
    [11, 2.6],
    [14, 7],
    [16.5, 27],
    [19, 140],
  ],
};

/**
 * Builds the complete style for one palette; both share the same layers and differ only in colours
 * and name. The tile path starts with a slash, so `origin` must come without one at its end.
 */
export function mapStyle(origin: string, isDark: boolean) {
  const colours = isDark ? dark : light;
  // The filter is left out altogether when there is none. `looks` is spread at the top level, so
  // it can carry minzoom and maxzoom beside paint and layout. Ids must be unique within the style.
  const layer = (id: string, type: string, from: string, filter: unknown, looks: object) => ({
    id,
    type,
    source: 'city',
    'source-layer': from,
    ...(filter ? { filter } : {}),
    ...looks,
  });
  // Without kinds the whole source layer is filled, as for the island. An empty list passed on as
  // a filter would match nothing.
  const fill = (id: string, from: string, colour: string, ...kinds: string[]) =>
    layer(id, 'fill', from, kinds.length ? kind(...kinds) : undefined, {
      paint: { 'fill-color': colour },
    });

  const isMajor = (road: string) => road === 'avenue' || road === 'motorway';
  const roadLayer = (road: string, isEdge: boolean) => {
    // The edge is a wider line beneath the road, and half of the extra width shows on each side. A
    // width of 2 becomes 3.02. For 12 the sum would be 2.62, so the cap applies and it becomes
    // 14.4.
    const widths = (roadWidths[road] ?? []).map(
      ([zoom, width]): Step => [zoom, isEdge ? width + Math.min(2.4, 0.7 + width * 0.16) : width],
    );
    const colour = isEdge
      ? isMajor(road)
        ? colours.avenueEdge
        : colours.edge
      : isMajor(road)
        ? colours.avenue
        : road === 'path'
          ? colours.path
          : colours.road;
    // Avenues and motorways are not in the minzoom table and fall back to 5, where the source
    // begins. Edges end flat so that no rim closes off the end of a road, while round fillings
    // close the gaps between pieces.
    return layer(`${road}${isEdge ? ' edge' : ''}`, 'line', 'road', kind(road), {
      minzoom: { path: 14, lane: 13, street: 12, collector: 10.5 }[road] ?? 5,
      layout: { 'line-cap': isEdge ? 'butt' : 'round', 'line-join': 'round' },
      paint: { 'line-color': colour, 'line-width': grow(...widths) },
    });
  };
  // Also the order of drawing, with collectors on top. The list is used twice below: the edges of
  // all roads come before any filling, so that at a crossing the fillings cover the edges and the
  // streets open into each other.
  const minor = ['path', 'lane', 'street', 'collector'];

  const text = (
    id: string,
    from: string,
    filter: unknown,
    looks: {
      colour: string;
      /**
       * Replaces the palette's halo, as for water names, which take the colour of the water around
       * them.
       */
      halo?: string;
      size: unknown;
      /**
       * Spread after the defaults, so it can override them as well as add to them.
       */
      layout?: object;
      minzoom?: number;
      maxzoom?: number;
    },
  ) =>
    layer(id, 'symbol', from, filter, {
      ...(looks.minzoom ? { minzoom: looks.minzoom } : {}),
      ...(looks.maxzoom ? { maxzoom: looks.maxzoom } : {}),
      layout: {
        'text-field': ['get', 'name'],
        'text-font': ['sans-serif'],
        'text-size': looks.size,
        'text-max-width': 7,
        'text-padding': 6,
        ...looks.layout,
      },
      paint: {
        'text-color': looks.colour,
        'text-halo-color': looks.halo ?? colours.halo,
        'text-halo-width': 1.4,
      },
    });
  // For names that follow a line: they are left out where neighbouring letters would turn by more
  // than 30 degrees, and repeat about every 320 pixels. Water names spread this first and then set
  // a wider spacing.
  const alongLine = { 'symbol-placement': 'line', 'text-max-angle': 30, 'symbol-spacing': 320 };
  const spread = { 'text-transform': 'uppercase', 'text-letter-spacing': 0.16 };

  // Layers are painted in list order, so ground comes first, then water, buildings, roads and
  // rails, and names last. Tiles end at zoom 15; closer in, the map enlarges those, which is why
  // widths are defined up to zoom 19. The bounds are west, south, east and north, and no tiles are
  // requested outside them.
  return {
    version: 8,
    name: isDark ? 'City at night' : 'City',
    sources: {
      city: {
        type: 'vector',
        tiles: [`${origin}/map/tiles/{z}/{x}/{y}.pbf`],
        minzoom: 5,
        maxzoom: 15,
        bounds: [15.94, 47.92, 16.8, 48.49],
      },
    },
    layers: [
      { id: 'land', type: 'background', paint: { 'background-color': colours.land } },
      fill('fields', 'ground', colours.field, 'field'),
      fill('woods', 'ground', colours.wood, 'wood'),
      fill('built', 'ground', colours.built, 'built'),
      fill('meadows', 'ground', colours.land, 'meadow'),
      fill('banks', 'ground', colours.bank, 'bank'),
      fill('railway ground', 'ground', colours.rail, 'rail'),
      fill('rivers', 'water', colours.water, 'river', 'canal'),
      fill('island', 'island', colours.built),
      fill('parks', 'ground', colours.park, 'park', 'sport'),
      fill('cemeteries', 'ground', colours.cemetery, 'cemetery'),
      fill('campuses', 'ground', colours.campus, 'campus'),
      fill('squares', 'ground', colours.square, 'square'),
      fill('stands', 'ground', colours.stand, 'stand'),
      fill('pitches', 'ground', colours.pitch, 'pitch'),
      fill('groves', 'ground', colours.grove, 'grove'),
      fill('ponds', 'water', colours.water, 'pond'),
      layer('shore', 'line', 'water', undefined, {
        minzoom: 12,
        paint: { 'line-color': colours.shore, 'line-width': grow([12, 0.5], [17, 1.6]) },
      }),
      layer('buildings', 'fill', 'building', undefined, {
        minzoom: 14.6,
        paint: {
          'fill-color': colours.building,
          'fill-outline-color': colours.wall,
          'fill-opacity': fade([14.6, 0], [15.4, 1]),
        },
      }),
      layer('trees', 'circle', 'tree', undefined, {
        minzoom: 15,
        paint: {
          'circle-color': colours.tree,
          'circle-opacity': fade([15, 0], [16, 0.75]),
          'circle-radius': grow([15, 1], [16.5, 3.4], [19, 15]),
        },
      }),
      ...minor.map((road) => roadLayer(road, true)),
      roadLayer('avenue', true),
      roadLayer('motorway', true),
      ...minor.map((road) => roadLayer(road, false)),
      roadLayer('avenue', false),
      roadLayer('motorway', false),
      layer('rails', 'line', 'rail', undefined, {
        paint: { 'line-color': colours.track, 'line-width': grow([8, 0.6], [14, 1.6], [17, 4]) },
      }),
      layer('sleepers', 'line', 'rail', undefined, {
        minzoom: 12.5,
        paint: {
          'line-color': colours.track,
          'line-width': grow([12, 3], [14, 5], [17, 14]),
          'line-dasharray': [0.25, 1.4],
        },
      }),
      text('street names', 'road', kind('lane', 'street', 'collector'), {
        colour: colours.streetText,
        size: fade([14.5, 10], [17, 12.5]),
        minzoom: 14.7,
        layout: alongLine,
      }),
      text('avenue names', 'road', kind('avenue', 'motorway'), {
        colour: colours.text,
        size: fade([12.5, 10], [17, 13.5]),
        minzoom: 12.6,
        layout: alongLine,
      }),
      text('water names', 'waterway', undefined, {
        colour: colours.waterText,
        halo: colours.water,
        size: fade([10, 10], [16, 15]),
        minzoom: 10,
        layout: { ...alongLine, 'text-letter-spacing': 0.12, 'symbol-spacing': 420 },
      }),
      text('green names', 'label', kind('park', 'cemetery', 'sport'), {
        colour: colours.parkText,
        size: fade([12, 9.5], [16, 12.5]),
        minzoom: 12.6,
      }),
      text('place names', 'label', kind('square', 'campus', 'station'), {
        colour: colours.text,
        size: fade([13, 9.5], [17, 12.5]),
        minzoom: 13.6,
      }),
      text('villages', 'label', kind('village'), {
        colour: colours.district,
        size: fade([9, 9], [14, 13]),
        minzoom: 9.5,
      }),
      text('districts', 'label', kind('district'), {
        colour: colours.district,
        size: fade([11, 9], [15, 13]),
        minzoom: 11.2,
        maxzoom: 15.6,
        layout: spread,
      }),
      text('towns', 'label', kind('town'), {
        colour: colours.text,
        size: fade([8, 11], [14, 17]),
        maxzoom: 15,
      }),
      text('city', 'label', kind('city'), {
        colour: colours.text,
        size: fade([7, 12], [11, 18]),
        maxzoom: 11.2,
      }),
    ],
  };
}
