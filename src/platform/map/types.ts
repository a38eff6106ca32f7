import type { ReactNode, RefObject } from 'react';
import type { ImageSourcePropType } from 'react-native';

/** Longitude first, as everywhere on the map. */
export type Position = readonly [longitude: number, latitude: number];

export interface MapBounds {
  northEast: Position;
  southWest: Position;
}

/** What the map shows. */
export interface MapPlacement {
  center: Position;
  zoom: number;
  bounds: MapBounds;
}

/** Answers about the present map; undefined before its first placement. */
export interface MapHandle {
  getPlacement(): MapPlacement | undefined;
}

export interface MapCamera {
  /** Without `zoom` the present one stays. Milliseconds; 0 jumps. */
  moveTo(target: { center?: Position; zoom?: number; duration: number }): void;
  /** Shows the whole area; `padding` in points on every side. */
  fit(bounds: MapBounds, options: { padding: number; duration: number }): void;
}

/** How a map opens. */
export interface MapStart {
  /** Address of the style, "mapbox://styles/…". */
  styleAddress: string;
  /** Where the camera starts. A later change moves it there. */
  center: Position;
  zoom: number;
  /**
   * The names of the places for layers, lowest first; those of areas and lines come before all others. Fixed for the
   * view's life.
   */
  stack: readonly string[];
}

export interface MapViewProps extends MapStart {
  /** Pictures that layers can name. Fixed for the view's life. */
  pictures?: Readonly<Record<string, ImageSourcePropType>>;
  mapRef?: RefObject<MapHandle | null>;
  cameraRef?: RefObject<MapCamera | null>;
  /** A press on the map itself, not on a source. */
  onPress?(): void;
  onLongPress?(): void;
  /** Every frame of a moving camera, and once for the first placement. `isByHand`: the rider's finger moves it. */
  onCameraChanged?(isByHand: boolean): void;
  /** The camera rests and everything is drawn. Comes first after the first placement. */
  onIdle?(placement: MapPlacement): void;
  /** The map begins to load its style. */
  onLoadStart?(): void;
  /** Sources, in any order and depth. */
  children?: ReactNode;
}

export type MapGeometry =
  | { type: 'Point'; coordinates: Position }
  | { type: 'LineString'; coordinates: readonly Position[] }
  | { type: 'Polygon'; coordinates: readonly (readonly Position[])[] }
  | { type: 'MultiPolygon'; coordinates: readonly (readonly (readonly Position[])[])[] };

export interface MapFeature<Item = unknown> {
  /** Unique within its source. */
  key: string | number;
  geometry: MapGeometry;
  /** Handed back by a press; the map itself doesn't read it. */
  item: Item;
  /** Values that layers write or draw by. */
  values?: Readonly<Record<string, string | number>>;
}

/** A fixed number, or one that grows linearly between zoom levels and stays at the end values. */
export type ByZoom = number | readonly (readonly [zoom: number, value: number])[];

/** Points to the right and down, growing with the zoom as `ByZoom` does. */
export type ShiftByZoom = readonly (readonly [zoom: number, shift: readonly [number, number]])[];

/** A value of each feature, by its name in `values`. */
export interface FromValue {
  value: string;
}

interface LayerBase {
  /** Unique within the map. */
  id: string;
  /** A name of the view's `stack`. Layers of one place lie in the order in which they were added. */
  place: string;
  /** Shown from this zoom level on. */
  minZoom?: number;
  /** Shown below this zoom level. */
  maxZoom?: number;
  /** In a clustered source: the clusters only. */
  clustersOnly?: boolean;
  /** Only the features that have a value of this name. */
  onlyWith?: string;
}

export interface PictureLayer extends LayerBase {
  kind: 'picture';
  /** An address, a name of the view's `pictures`, or a picture of the style. Empty: none. */
  picture: string | FromValue;
  /** One of the view's `pictures`, drawn until the other has come. */
  standIn?: string;
  size: ByZoom;
  /** Multiplies `size`. */
  scale?: FromValue;
  /** The point of the picture that stands on the position. */
  anchor?: 'center' | 'bottom';
  /** Points to the right and down; they grow and turn with the picture. */
  shift?: readonly [x: number, y: number];
  /** Degrees clockwise. */
  rotation?: number;
  opacity?: number;
}

interface TextLayer extends LayerBase {
  kind: 'text';
  /** The name of the feature's value; clusters have `CLUSTER_COUNT`. */
  value: string;
  size: ByZoom;
  color: string;
  font?: string;
  /** Text heights to the right and down. */
  offset?: readonly [x: number, y: number];
  shift?: ShiftByZoom;
  /** An outline in the text's own colour, which makes it a little bolder. */
  haloWidth?: number;
}

interface CircleLayer extends LayerBase {
  kind: 'circle';
  radius: ByZoom;
  color: string | FromValue;
  opacity?: number;
  outlineColor?: string | FromValue;
  outlineWidth?: number;
  shift?: ShiftByZoom;
}

interface LineLayer extends LayerBase {
  kind: 'line';
  color: string | FromValue;
  width: number;
  opacity?: number;
  /** Lengths of dashes and gaps in line widths. */
  dashes?: readonly number[];
}

interface FillLayer extends LayerBase {
  kind: 'fill';
  color: string | FromValue;
  opacity: number | FromValue;
}

export type MapLayer = PictureLayer | TextLayer | CircleLayer | LineLayer | FillLayer;

export interface PicturesAheadProps {
  /** Memoised by the caller. */
  addresses: readonly string[];
}

/** After the pictures that the map shows now. */
export const AHEAD_AFTER = 2000;

export interface MapSourceProps<Item = unknown> {
  /** Unique within the map. */
  id: string;
  /** A new list means new data; features that stay the same object cost nothing. Later areas lie above earlier ones. */
  features: readonly MapFeature<Item>[];
  layers: readonly MapLayer[];
  /** Points closer than `radius` come together up to the zoom level `maxZoom`. */
  clusters?: { radius: number; maxZoom: number };
  /** Without it presses go through to the layers below. */
  onPress?(feature: MapFeature<Item>): void;
  onClusterPress?(center: Position): void;
  /** Edge of the square around the finger in which a feature counts as pressed; 44 by default. */
  pressSize?: number;
}
