import type { GeoJSONSource, GeoJSONSourceDiff, Map as MapLibreMap } from 'maplibre-gl';
import { findChanges } from './changes';
import { collection, toGeoJson } from './geoJson';
import { styleLook } from './looks';
import type { MapFeature, MapLayer, MapSourceProps } from './types';

type Source = MapSourceProps<never>;
type LayerSpecification = Parameters<MapLibreMap['addLayer']>[0];

interface DrawnSource {
  features: Source['features'];
  layers: readonly MapLayer[];
}

/** Names the values that a feature no longer has, because the library would keep them. */
function lostValues(before: MapFeature, { values = {} }: MapFeature) {
  const removeProperties = Object.keys(before.values ?? {}).filter((name) => !(name in values));
  return removeProperties.length > 0 ? { removeProperties } : {};
}

/** The app's sources and layers on a map with one style. Each new style needs a new drawing. */
export class Drawing {
  readonly map: MapLibreMap;
  private readonly stack: readonly string[];
  private readonly sources = new Map<string, DrawnSource>();
  /** Ids of the drawn layers with their height in the stack, lowest first. */
  private order: { id: string; height: number; source: string }[] = [];
  /** The style's lowest layer with names. Areas and lines are drawn below it, so that all names stay readable. */
  private readonly names: string | undefined;

  constructor(map: MapLibreMap, stack: readonly string[]) {
    this.map = map;
    this.stack = stack;
    this.names = map.getLayersOrder().find((id) => map.getLayer(id)?.type === 'symbol');
  }

  /** The ids of a source's layers, lowest first. */
  layersOf(source: string) {
    return this.order.filter((entry) => entry.source === source).map(({ id }) => id);
  }

  heightOf(layer: string) {
    return this.order.findIndex(({ id }) => id === layer);
  }

  /** The height of a source's highest layer; -1 without any. */
  topOf(source: string) {
    return this.order.findLastIndex((entry) => entry.source === source);
  }

  draw(source: Source) {
    const { map, sources } = this;
    const before = sources.get(source.id);
    const { features } = source;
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
    if (before?.layers !== source.layers) this.drawLayers(source, before?.layers ?? []);
    sources.set(source.id, { features, layers: source.layers });
  }

  private update(id: string, before: readonly MapFeature[], after: readonly MapFeature[]) {
    const { removed, added, changed } = findChanges(before, after);
    const count = removed.length + added.length + changed.length;
    if (count === 0) return;
    const drawn = this.map.getSource<GeoJSONSource>(id);
    // The library draws new features on top of the source's others. Areas have to keep the order of their list, so all
    // of them are sent again; there are only few.
    const isOrdered = [...added, ...changed.map(({ to }) => to)].some(
      ({ geometry }) => geometry.type !== 'Point',
    );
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
    for (const id of known.keys()) if (!wanted.has(id)) this.removeLayer(id);
    for (const layer of source.layers) {
      const old = known.get(layer.id);
      if (old && !this.restyle(old, layer)) this.removeLayer(layer.id);
      if (!this.order.some(({ id }) => id === layer.id)) this.addLayer(source.id, layer);
    }
  }

  /** Changes a drawn layer in place; false when it has to be drawn anew. */
  private restyle(old: MapLayer, layer: MapLayer) {
    const { map } = this;
    if (old.kind !== layer.kind || old.place !== layer.place) return false;
    const before = styleLook(old);
    const after = styleLook(layer);
    for (const part of ['layout', 'paint'] as const)
      for (const name of Object.keys({ ...before[part], ...after[part] })) {
        const value = after[part][name];
        if (JSON.stringify(value) === JSON.stringify(before[part][name])) continue;
        if (part === 'layout') map.setLayoutProperty(layer.id, name as never, value as never);
        else map.setPaintProperty(layer.id, name as never, value as never);
      }
    if (old.minZoom !== layer.minZoom || old.maxZoom !== layer.maxZoom)
      map.setLayerZoomRange(layer.id, layer.minZoom ?? 0, layer.maxZoom ?? 24);
    return true;
  }

  private addLayer(source: string, layer: MapLayer) {
    const { map, order, names } = this;
    const place = this.stack.indexOf(layer.place);
    if (place < 0) throw new Error(`The map's stack has no place "${layer.place}"`);
    const isGround = layer.kind === 'line' || layer.kind === 'fill';
    const height = isGround ? place : place + this.stack.length;
    const next = order.findIndex((other) => other.height > height);
    const above = order[next];
    const isGroundAbove = above && above.height < this.stack.length;
    const specification = {
      id: layer.id,
      source,
      ...styleLook(layer),
      ...(layer.minZoom !== undefined && { minzoom: layer.minZoom }),
      ...(layer.maxZoom !== undefined && { maxzoom: layer.maxZoom }),
    } as LayerSpecification;
    map.addLayer(specification, (isGround && !isGroundAbove && names) || above?.id);
    const entry = { id: layer.id, height, source };
    order.splice(next < 0 ? order.length : next, 0, entry);
  }

  private removeLayer(id: string) {
    this.map.removeLayer(id);
    this.order = this.order.filter((entry) => entry.id !== id);
  }

  remove(id: string) {
    const drawn = this.sources.get(id);
    if (!drawn) return;
    for (const layer of drawn.layers) this.removeLayer(layer.id);
    this.map.removeSource(id);
    this.sources.delete(id);
  }
}
