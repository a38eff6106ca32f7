/*
 * Turns the app's description of a layer into the type, layout, paint and filter of the map's
 * style language. `styleLook` is the way in: `look` chooses the properties by the layer's kind,
 * values that depend on the feature or the zoom become expressions, and `styleLook` adds the
 * filter. The results depend on the arguments alone, so a drawn layer and its successor can both
 * be translated and then compared property by property.
 */
import type { ByZoom, FromValue, MapFeature, MapLayer, PictureLayer, ShiftByZoom } from './types';

/** The addresses and names of a layer's pictures. If a feature has none, the list contains an empty text. */
export const picturesOf = ({ picture }: PictureLayer, features: readonly MapFeature[]) =>
  typeof picture === 'string'
    ? [picture]
    : [...new Set(features.map(({ values }) => String(values?.[picture.value] ?? '')))];

/** Other names belong to pictures that the map already has. */
export const isAddress = (picture: string) => picture.includes('/');

/** The name of a cluster's value that has the number of its points. */
export const CLUSTER_COUNT = 'point_count';

type Expression = readonly unknown[];
type Properties = Record<string, unknown>;

/** A layer in the style language that both map libraries read. */
interface StyleLook {
  type: 'symbol' | 'circle' | 'line' | 'fill';
  layout: Properties;
  paint: Properties;
  filter?: Expression;
}

/**
 * A reference such as `{ value: 'tint' }` becomes `['get', 'tint']`, which the map reads from each
 * feature's properties. Plain strings and numbers pass through unchanged.
 */
const given = (value: string | number | FromValue) =>
  typeof value === 'object' ? ['get', value.value] : value;

function byZoom(value: ByZoom, scale?: FromValue): number | Expression {
  const scaled = (size: number) => (scale ? ['*', size, ['get', scale.value]] : size);
  if (typeof value === 'number') return scaled(value) as number | Expression;
  // The scale goes into every stop, because the style language accepts `['zoom']` only as the
  // input of an outermost `interpolate` or `step`. With the scale `s`, `[[10, 1], [15, 2]]` gives
  // the stops `10, ['*', 1, ['get', 's']], 15, ['*', 2, ['get', 's']]`. Zoom levels have to
  // ascend.
  const stops = value.flatMap(([zoom, size]) => [zoom, scaled(size)]);
  return ['interpolate', ['linear'], ['zoom'], ...stops];
}

/**
 * Without `literal`, a pair such as `[0, 4]` would be read as an expression with 0 as its
 * operator.
 */
const shiftByZoom = (stops: ShiftByZoom): Expression => [
  'interpolate',
  ['linear'],
  ['zoom'],
  ...stops.flatMap(([zoom, shift]) => [zoom, ['literal', shift]]),
];

/** Draws every vehicle, even if they overlap. */
const ALWAYS_DRAWN = { 'icon-allow-overlap': true, 'icon-ignore-placement': true };
const TEXT_ALWAYS_DRAWN = { 'text-allow-overlap': true, 'text-ignore-placement': true };

/**
 * Properties with a fallback are present in every result of their kind. Those spread in on a
 * condition are missing without their value, so a comparison of two looks has to go through the
 * names of both.
 */
function look(layer: MapLayer): StyleLook {
  switch (layer.kind) {
    case 'picture':
      return {
        type: 'symbol',
        layout: {
          ...ALWAYS_DRAWN,
          'icon-image': given(layer.picture),
          'icon-size': byZoom(layer.size, layer.scale),
          'icon-anchor': layer.anchor ?? 'center',
          'icon-padding': 0,
          'icon-pitch-alignment': 'map',
          'icon-rotate': layer.rotation ?? 0,
          'icon-offset': layer.shift ?? [0, 0],
        },
        paint: { 'icon-opacity': layer.opacity ?? 1 },
      };
    // A feature without the value shows an empty text, because `to-string` turns null into one.
    case 'text':
      return {
        type: 'symbol',
        layout: {
          ...TEXT_ALWAYS_DRAWN,
          'text-field': ['to-string', ['get', layer.value]],
          'text-size': byZoom(layer.size),
          'text-offset': layer.offset ?? [0, 0],
          'text-pitch-alignment': 'map',
          ...(layer.font && { 'text-font': [layer.font] }),
        },
        paint: {
          'text-color': layer.color,
          ...(layer.haloWidth && {
            'text-halo-color': layer.color,
            'text-halo-width': layer.haloWidth,
          }),
          ...(layer.shift && {
            'text-translate': shiftByZoom(layer.shift),
            'text-translate-anchor': 'viewport',
          }),
        },
      };
    case 'circle':
      return {
        type: 'circle',
        layout: {},
        paint: {
          'circle-radius': byZoom(layer.radius),
          'circle-color': given(layer.color),
          'circle-opacity': layer.opacity ?? 1,
          'circle-pitch-alignment': 'map',
          'circle-stroke-color': given(layer.outlineColor ?? layer.color),
          'circle-stroke-width': layer.outlineWidth ?? 0,
          ...(layer.shift && {
            'circle-translate': shiftByZoom(layer.shift),
            'circle-translate-anchor': 'viewport',
          }),
        },
      };
    case 'line':
      return {
        type: 'line',
        layout: { 'line-cap': 'round', 'line-join': 'round' },
        paint: {
          'line-color': given(layer.color),
          'line-width': layer.width,
          'line-opacity': layer.opacity ?? 1,
          ...(layer.dashes && { 'line-dasharray': layer.dashes }),
        },
      };
    case 'fill':
      return {
        type: 'fill',
        layout: {},
        paint: { 'fill-color': given(layer.color), 'fill-opacity': given(layer.opacity) },
      };
  }
}

export function styleLook(layer: MapLayer): StyleLook {
  const described = look(layer);
  // `clustersOnly` wins over `onlyWith`. `has` tests for presence, so a value of 0 still lets the
  // feature through.
  const needed = layer.clustersOnly ? CLUSTER_COUNT : layer.onlyWith;
  return needed ? { ...described, filter: ['has', needed] } : described;
}

/** Points; see `pressSize`. */
export const DEFAULT_PRESS_SIZE = 44;
