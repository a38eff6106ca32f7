import type { MapGeoJSONFeature } from 'maplibre-gl';
import type { Drawing } from './drawing.web';
import { DEFAULT_PRESS_SIZE, picturesOf } from './looks';
import type { MapSourceProps, Position } from './types';

type Source = MapSourceProps<never>;

interface Point {
  x: number;
  y: number;
}

/**
 * Knows what the components want on the map, and draws it whenever the map has a new style. Components may come and go
 * before the map has loaded and while its style changes.
 */
export class Board {
  private readonly wanted = new Map<string, Source>();
  private drawing: Drawing | undefined;

  /** Called when the map has a style to draw on. */
  open(drawing: Drawing) {
    this.drawing = drawing;
    for (const source of this.wanted.values()) drawing.draw(source);
  }

  /** Called when the map is removed or gets another style. */
  close() {
    this.drawing = undefined;
  }

  put(source: Source) {
    this.wanted.set(source.id, source);
    this.drawing?.draw(source);
  }

  remove(id: string) {
    this.wanted.delete(id);
    this.drawing?.remove(id);
  }

  /** What a layer draws while this picture is missing. */
  standInFor(picture: string) {
    for (const { layers, features } of this.wanted.values())
      for (const layer of layers)
        if (
          layer.kind === 'picture' &&
          layer.standIn &&
          picturesOf(layer, features).includes(picture)
        )
          return layer.standIn;
    return undefined;
  }

  /** Passes a press to the highest feature under the finger that takes presses. False if there is none. */
  press(point: Point): boolean {
    const { drawing } = this;
    if (!drawing) return false;
    let best: { height: number; source: Source; hits: MapGeoJSONFeature[] } | undefined;
    for (const { source, highest } of this.pressable(drawing)) {
      // Lower sources can't win any more, and asking the map about them is slow.
      if (best && best.height > highest) break;
      const hits = this.hits(drawing, source, point);
      const top = hits[0];
      if (!top) continue;
      const height = drawing.heightOf(top.layer.id);
      if (!best || height > best.height) best = { height, source, hits };
    }
    if (!best) return false;
    this.hand(best.source, this.closest(drawing, best.hits, point));
    return true;
  }

  private pressable(drawing: Drawing) {
    return [...this.wanted.values()]
      .filter((source) => source.onPress || source.onClusterPress)
      .map((source) => ({ source, highest: drawing.topOf(source.id) }))
      .sort((one, other) => other.highest - one.highest);
  }

  private hits(drawing: Drawing, source: Source, { x, y }: Point) {
    const layers = drawing.layersOf(source.id);
    if (layers.length === 0) return [];
    const reach = (source.pressSize ?? DEFAULT_PRESS_SIZE) / 2;
    const box: [[number, number], [number, number]] = [
      [x - reach, y - reach],
      [x + reach, y + reach],
    ];
    return drawing.map.queryRenderedFeatures(box, { layers });
  }

  private closest({ map }: Drawing, hits: MapGeoJSONFeature[], point: Point) {
    const distance = (hit: MapGeoJSONFeature) => {
      if (hit.geometry.type !== 'Point') return 0;
      const place = map.project(hit.geometry.coordinates as [number, number]);
      return Math.hypot(place.x - point.x, place.y - point.y);
    };
    return hits.reduce((near, hit) => (distance(hit) < distance(near) ? hit : near));
  }

  private hand(source: Source, hit: MapGeoJSONFeature) {
    if (hit.properties.cluster) {
      const { coordinates } = hit.geometry as GeoJSON.Point;
      source.onClusterPress?.(coordinates as unknown as Position);
      return;
    }
    const feature = source.features.find(({ key }) => key === hit.properties.key);
    if (feature) source.onPress?.(feature);
  }
}
