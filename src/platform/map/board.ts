/*
 * Holds the sources wanted on a MapLibre map and brings the map in line with them. `put` and
 * `remove` always update the wanted sources, but touch the map only between `open` and `close`;
 * `open` draws everything that has gathered. Drawing compares a source with what was last drawn,
 * then sends either a difference or the full data, and restyles layers in place where it can. A
 * sorted list of drawn layers decides where new ones go and which source wins a press.
 */
import type {
  GeoJSONSource,
  GeoJSONSourceDiff,
  MapGeoJSONFeature,
  Map as MapLibreMap,
} from 'maplibre-gl';
import { findChanges } from './changes';
import { collection, toGeoJson } from './geoJson';
import { DEFAULT_PRESS_SIZE, styleLook } from './looks';
import type { MapFeature, MapLayer, MapSourceProps, Position } from './types';

type Source = MapSourceProps<never>;
type LayerSpecification = Parameters<MapLibreMap['addLayer']>[0];

/**
 * The lists last sent to the map, kept by reference. Features and layers must be replaced, not
 * modified: an object changed in place equals itself, and the map would never hear of it.
 */
interface DrawnSource {
  features: Source['features'];
  layers: readonly MapLayer[];
}

/** The library keeps every value that an update doesn't name. */
function lostValues(before: MapFeature, { values = {} }: MapFeature) {
  // If the values were `count` and `color` and now hold only `count`, this names `color`, which
  // would otherwise stay on the feature.
  const removeProperties = Object.keys(before.values ?? {}).filter((name) => !(name in values));
  return removeProperties.length > 0 ? { removeProperties } : {};
}

/**
 * Keeps what the components want to see on the map and what the map draws in step. Components
 * come and go before the map has loaded and while its style changes; the board remembers them
 * and draws them again.
 */
export class Board {
  /**
   * Outlives `close`, unlike `drawn` and `order`, which describe only the current style.
   */
  private readonly wanted = new Map<string, Source>();
  private readonly drawn = new Map<string, DrawnSource>();
  /** Ids of the drawn layers with their height in the stack, lowest first. */
  private order: { id: string; height: number; source: string }[] = [];
  private map: MapLibreMap | undefined;
  private readonly stack: readonly string[];
  /** The style's lowest layer of names: areas and lines go beneath it, so that all stay readable. */
  private names: string | undefined;

  constructor(stack: readonly string[]) {
    this.stack = stack;
  }

  /** The map has a style to draw on. */
  open(map: MapLibreMap) {
    this.map = map;
    // A new style has none of the board's sources. With old entries left, `draw` would update
    // sources that don't exist instead of adding them.
    this.drawn.clear();
    this.order = [];
    // Searched before the board adds layers of its own, so only the style's layers count.
    // Undefined when the style has no symbol layer.
    this.names = map.getLayersOrder().find((id) => map.getLayer(id)?.type === 'symbol');
    for (const source of this.wanted.values()) this.draw(source);
  }

  /** The map is gone, or is about to change its style. */
  close() {
    this.map = undefined;
    this.drawn.clear();
    this.order = [];
  }

  put(source: Source) {
    this.wanted.set(source.id, source);
    if (this.map) this.draw(source);
  }

  remove(id: string) {
    this.wanted.delete(id);
    const drawn = this.drawn.get(id);
    if (!this.map || !drawn) return;
    // Layers go first, because the library doesn't remove a source that a layer still uses.
    for (const layer of drawn.layers) this.removeLayer(layer.id);
    this.map.removeSource(id);
    this.drawn.delete(id);
  }

  private draw(source: Source) {
    const map = this.map as MapLibreMap;
    const before = this.drawn.get(source.id);
    const { features } = source;
    // The keys are promoted to feature ids, which later partial updates need to address a feature.
    // Cluster settings are passed only when the source is created.
    if (before) this.update(source.id, before.features, features);
    else
      map.addSource(source.id, {
        type: 'geojson',
        data: collection(features),
        promoteId: 'key',
        ...(source.clusters && {
          cluster: true,
          clusterRadius: source.clusters.radius,
          clusterMaxZoom: source.clusters.maxZoom,
        }),
      });
    // Runs after the source exists, as layers refer to it. The same array of layers skips the
    // comparison altogether.
    if (before?.layers !== source.layers) this.drawLayers(source, before?.layers ?? []);
    this.drawn.set(source.id, { features, layers: source.layers });
  }

  private update(id: string, before: readonly MapFeature[], after: readonly MapFeature[]) {
    const { removed, added, changed } = findChanges(before, after);
    const count = removed.length + added.length + changed.length;
    if (count === 0) return;
    const drawn = this.map?.getSource<GeoJSONSource>(id);
    // What is added to a source lies on top. Areas, which are few, keep the order of their list.
    const isOrdered = [...added, ...changed.map(({ to }) => to)].some(
      ({ geometry }) => geometry.type !== 'Point',
    );
    // With nine features, three changes go out as a difference (6 is not above 9), while five send
    // the whole list (10 is). An emptied list is always sent whole.
    if (isOrdered || count * 2 > after.length) {
      drawn?.setData(collection(after));
      return;
    }
    const diff: GeoJSONSourceDiff = {
      remove: removed,
      add: added.map(toGeoJson),
      update: changed.map(({ from, to: feature }) => ({
        id: feature.key,
        newGeometry: toGeoJson(feature).geometry,
        ...lostValues(from, feature),
        addOrUpdateProperties: Object.entries(feature.values ?? {}).map(([key, value]) => ({
          key,
          value,
        })),
      })),
    };
    drawn?.updateData(diff);
  }

  private drawLayers(source: Source, before: readonly MapLayer[]) {
    const known = new Map(before.map((layer) => [layer.id, layer]));
    const wanted = new Set(source.layers.map((layer) => layer.id));
    // Layers that are no longer wanted go first, so they can't serve as neighbors for the new
    // ones.
    for (const id of known.keys()) if (!wanted.has(id)) this.removeLayer(id);
    for (const layer of source.layers) {
      const old = known.get(layer.id);
      // A layer that can't be restyled is taken out here and, now missing from `order`, added
      // again by the next line.
      if (old && !this.restyle(old, layer)) this.removeLayer(layer.id);
      if (!this.order.some(({ id }) => id === layer.id)) this.addLayer(source.id, layer);
    }
  }

  /** Changes a drawn layer where it stands; false when it has to be drawn anew. */
  private restyle(old: MapLayer, layer: MapLayer) {
    // The kind is fixed once a layer exists, and another place means another position among the
    // layers.
    if (old.kind !== layer.kind || old.place !== layer.place) return false;
    const map = this.map as MapLibreMap;
    const before = styleLook(old);
    const after = styleLook(layer);
    // Goes through the names of both looks. A property that only the old look had gets undefined,
    // which resets it to the library's default.
    for (const part of ['layout', 'paint'] as const)
      for (const name of Object.keys({ ...before[part], ...after[part] })) {
        const value = after[part][name];
        // Compared as text, since expressions are arrays and equal ones needn't be the same
        // object.
        if (JSON.stringify(value) === JSON.stringify(before[part][name])) continue;
        if (part === 'layout') map.setLayoutProperty(layer.id, name as never, value as never);
        else map.setPaintProperty(layer.id, name as never, value as never);
      }
    if (old.minZoom !== layer.minZoom || old.maxZoom !== layer.maxZoom)
      map.setLayerZoomRange(layer.id, layer.minZoom ?? 0, layer.maxZoom ?? 24);
    return true;
  }

  private addLayer(source: string, layer: MapLayer) {
    const place = this.stack.indexOf(layer.place);
    if (place < 0) throw new Error(`The map's stack has no place "${layer.place}"`);
    const isGround = layer.kind === 'line' || layer.kind === 'fill';
    // Lines and areas take the lower half of the heights, everything else the upper half. In a
    // stack of three, place 1 gives a fill height 1 and a circle height 4, so a circle lies above
    // every area whatever its place.
    const height = isGround ? place : place + this.stack.length;
    // Looks for a strictly greater height, so a layer goes on top of those that share its height.
    // With no such layer the index is -1 and `above` is undefined.
    const next = this.order.findIndex((other) => other.height > height);
    const above = this.order[next];
    const isGroundAbove = above && above.height < this.stack.length;
    const specification = {
      id: layer.id,
      source,
      ...styleLook(layer),
      ...(layer.minZoom !== undefined && { minzoom: layer.minZoom }),
      ...(layer.maxZoom !== undefined && { maxzoom: layer.maxZoom }),
    } as LayerSpecification;
    // A line or area goes beneath the next higher line or area. If there is none, it goes beneath
    // the style's names, or without names beneath the board's next layer. Other kinds skip the
    // names. With nothing above, the layer lands on top.
    this.map?.addLayer(specification, (isGround && !isGroundAbove && this.names) || above?.id);
    const entry = { id: layer.id, height, source };
    // Inserted at the same spot as on the map; the search above and `press` rely on this order.
    this.order.splice(next < 0 ? this.order.length : next, 0, entry);
  }

  private removeLayer(id: string) {
    this.map?.removeLayer(id);
    this.order = this.order.filter((entry) => entry.id !== id);
  }

  /** Hands a press to the highest pressable thing under the finger. False: there is none. */
  press(point: { x: number; y: number }): boolean {
    let best: { height: number; source: Source; hits: MapGeoJSONFeature[] } | undefined;
    for (const source of this.wanted.values()) {
      if (!source.onPress && !source.onClusterPress) continue;
      const hits = this.hits(source, point);
      // The library lists the topmost feature first, so one hit is enough to rank the source.
      const top = hits[0];
      if (!top) continue;
      // Here the height is the position in `order`, which also separates layers of the same place.
      const height = this.order.findIndex(({ id }) => id === top.layer.id);
      if (!best || height > best.height) best = { height, source, hits };
    }
    if (!best) return false;
    this.hand(best.source, this.closest(best.hits, point));
    return true;
  }

  private hits(source: Source, { x, y }: { x: number; y: number }) {
    const layers = this.order.filter((entry) => entry.source === source.id).map(({ id }) => id);
    if (!this.map || layers.length === 0) return [];
    // With a press size of 40, a press at (100, 50) searches from (80, 30) to (120, 70).
    const reach = (source.pressSize ?? DEFAULT_PRESS_SIZE) / 2;
    const box: [[number, number], [number, number]] = [
      [x - reach, y - reach],
      [x + reach, y + reach],
    ];
    return this.map.queryRenderedFeatures(box, { layers });
  }

  /**
   * Expects at least one hit, which `press` has checked. Shapes other than points count as
   * distance 0, and on a tie the earlier, higher hit stays.
   */
  private closest(hits: MapGeoJSONFeature[], point: { x: number; y: number }) {
    const distance = (hit: MapGeoJSONFeature) => {
      if (hit.geometry.type !== 'Point' || !this.map) return 0;
      const place = this.map.project(hit.geometry.coordinates as [number, number]);
      return Math.hypot(place.x - point.x, place.y - point.y);
    };
    return hits.reduce((near, hit) => (distance(hit) < distance(near) ? hit : near));
  }

  private hand(source: Source, hit: MapGeoJSONFeature) {
    // A cluster stands for many features and matches none of the source's keys, so only its
    // position is passed on.
    if (hit.properties.cluster) {
      const { coordinates } = hit.geometry as GeoJSON.Point;
      source.onClusterPress?.(coordinates as unknown as Position);
      return;
    }
    // The map's hit is a copy without the item, so the source's own feature is looked up by key.
    // If it is gone, nothing is called.
    const feature = source.features.find(({ key }) => key === hit.properties.key);
    if (feature) source.onPress?.(feature);
  }
}
