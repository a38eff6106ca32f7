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

/** Says what the map shows now. Undefined before its first placement. */
export interface MapHandle {
  getPlacement(): MapPlacement | undefined;
}

export interface MapCamera {
  /** Without `zoom` the current one stays. `duration` is in milliseconds; 0 jumps. */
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
   * The places that layers can have in the stack, by name, lowest first. The places of areas and lines come before all
   * others. Must not change while the view exists.
   */
  stack: readonly string[];
}

export interface MapViewProps extends MapStart {
  /** Pictures that layers can refer to by name. Must not change while the view exists. */
  pictures?: Readonly<Record<string, ImageSourcePropType>>;
  mapRef?: RefObject<MapHandle | null>;
  cameraRef?: RefObject<MapCamera | null>;
  /** A press on the map itself, not on a source. */
  onPress?(): void;
  onLongPress?(): void;
  /**
   * Called in every frame while the camera moves, and once for the first placement. `isByHand`: the rider moves it with
   * a finger.
   */
  onCameraChanged?(isByHand: boolean): void;
  /** Called when the camera rests and everything is drawn, for the first time after the first placement. */
  onIdle?(placement: MapPlacement): void;
  /** Called when the map begins to load its style. */
  onLoadStart?(): void;
  /** `MapSource` elements, in any order and at any depth. */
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
  /** Passed to `onPress` with the feature. The map itself doesn't read it. */
  item: Item;
  /** Values that layers show as text, or that change how they draw the feature. */
  values?: Readonly<Record<string, string | number>>;
}

/** A fixed number, or one that grows linearly between zoom levels and stays at the end values. */
export type ByZoom = number | readonly (readonly [zoom: number, value: number])[];

/** Points to the right and down, growing with the zoom as `ByZoom` does. */
export type ShiftByZoom = readonly (readonly [zoom: number, shift: readonly [number, number]])[];

/** Refers to a value of each feature, by its name in `values`. */
export interface FromValue {
  value: string;
}

interface LayerBase {
  /** Unique within the map. */
  id: string;
  /** A name from the view's `stack`. Layers at the same place are drawn in the order in which they were added. */
  place: string;
  /** Shown from this zoom level on. */
  minZoom?: number;
  /** Shown below this zoom level. */
  maxZoom?: number;
  /** Draws only clusters, for a source that has them. */
  clustersOnly?: boolean;
  /** Draws only the features that have a value with this name. */
  onlyWith?: string;
}

export interface PictureLayer extends LayerBase {
  kind: 'picture';
  /** An address, or the name of one of the view's `pictures` or the style's. Empty for none. */
  picture: string | FromValue;
  /** One of the view's `pictures`, drawn until the other one has loaded. */
  standIn?: string;
  size: ByZoom;
  /** Multiplies `size`. */
  scale?: FromValue;
  /** The point of the picture that is at the feature's position. */
  anchor?: 'center' | 'bottom';
  /** Points to the right and down; they grow and turn with the picture. */
  shift?: readonly [x: number, y: number];
  /** Degrees clockwise. */
  rotation?: number;
  opacity?: number;
}

interface TextLayer extends LayerBase {
  kind: 'text';
  /** The name of the value that is shown. For clusters, use `CLUSTER_COUNT`. */
  value: string;
  size: ByZoom;
  color: string;
  font?: string;
  /** To the right and down, in multiples of the text's size. */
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
  /** The caller has to memoise the list, because a new one starts the wait again. */
  addresses: readonly string[];
}

/** Milliseconds, so that the pictures that the map shows now load first. */
export const AHEAD_AFTER = 2000;

export interface MapSourceProps<Item = unknown> {
  /** Unique within the map. */
  id: string;
  /**
   * Pass a new list when the data changes. Features that are still the same object cost nothing. Later areas are drawn
   * above earlier ones.
   */
  features: readonly MapFeature<Item>[];
  layers: readonly MapLayer[];
  /** Points that are closer than `radius` are drawn as one cluster, up to the zoom level `maxZoom`. */
  clusters?: { radius: number; maxZoom: number };
  /** Without it presses go through to the layers below. */
  onPress?(feature: MapFeature<Item>): void;
  onClusterPress?(center: Position): void;
  /** The width of the square around the finger in which a feature counts as pressed, in points. 44 by default. */
  pressSize?: number;
}
