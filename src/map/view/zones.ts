import type { Branch, PromotionArea } from '../../core/records/branch';
import type { MultiPolygon } from '../../core/records/geometry';
import type { MapFeature, MapLayer } from '../../platform/map/types';
import type { MapPlace } from './stack';

export type ZoneName = 'mapOverlayProhibited' | 'mapOverlayWarning' | 'businessArea';

/** Zones of one look lie in one source: fewer layers, smoother panning. */
export interface ZoneGroup<Item> {
  id: string;
  features: MapFeature<Item>[];
  layers: MapLayer[];
}

interface Zone<Item> {
  key: number;
  shape: MultiPolygon | null | undefined;
  item: Item;
  color: string;
  opacity: number;
}

const ZONES_FROM = 9;

function groupZones<Item>(name: string, place: MapPlace, zones: Zone<Item>[]): ZoneGroup<Item>[] {
  const groups = new Map<string, ZoneGroup<Item>>();
  for (const { key, shape, item, color, opacity } of zones) {
    if (!shape?.coordinates) continue;
    const id = `${name} ${color} ${opacity}`;
    let group = groups.get(id);
    if (!group) {
      const layer = { place, minZoom: ZONES_FROM, color };
      group = {
        id,
        features: [],
        layers: [
          { ...layer, kind: 'fill', id: `${id} fill`, opacity },
          { ...layer, kind: 'line', id: `${id} outline`, width: 2 },
        ],
      };
      groups.set(id, group);
    }
    group.features.push({
      key,
      item,
      geometry: { type: 'MultiPolygon', coordinates: shape.coordinates },
    });
  }
  return [...groups.values()];
}

export interface ZoneLook {
  name: ZoneName;
  /** Stem of the branch's own "…Color" and "…Opacity". */
  areaColorName: string;
  fillColor: string;
  opacity: number;
}

const ZONE_PLACES: Record<ZoneName, MapPlace> = {
  mapOverlayProhibited: 'prohibitedAreas',
  mapOverlayWarning: 'warningAreas',
  businessArea: 'businessAreas',
};

/** A station's surroundings are not an area to ride in. */
const hasZones = ({ types }: Branch) => types?.[0] !== 'STATION_BASED';

export function branchZones(branches: readonly Branch[], look: ZoneLook) {
  const { name, areaColorName, fillColor, opacity } = look;
  const zones = branches.filter(hasZones).map((branch) => ({
    key: branch.id,
    shape: branch[name],
    item: branch,
    color: (branch.appProperties?.[`${areaColorName}Color`] as string) || fillColor,
    // An opacity of 0 doesn't count as a wish: it leaves the tenant's value.
    opacity: Number(branch.appProperties?.[`${areaColorName}Opacity`]) || opacity,
  }));
  return groupZones(name, ZONE_PLACES[name], zones);
}

export const isDiscount = ({ type }: PromotionArea) => type === 'GeoFencePromotion';

export interface PromotionLook {
  fillColorDiscount: string;
  fillColorSurcharge: string;
  opacityDiscount: number;
  opacitySurcharge: number;
}

export function promotionZones(areas: readonly PromotionArea[], look: PromotionLook) {
  const zones = areas.map((area, key) => ({
    key,
    shape: area.geoFence,
    item: area,
    color: isDiscount(area) ? look.fillColorDiscount : look.fillColorSurcharge,
    opacity: isDiscount(area) ? look.opacityDiscount : look.opacitySurcharge,
  }));
  return groupZones('promotion', 'promotionAreas', zones);
}

const ENDS_RENTAL = new Set([
  'END_RENTAL',
  'START_PLUS_END_RENTAL',
  'START_OR_END_RENTAL',
  'START_AND_END_RENTAL',
]);

/** The areas where ending a ride changes its price. */
export const endsRental = ({ applicableRentalType }: PromotionArea) =>
  ENDS_RENTAL.has(applicableRentalType);
