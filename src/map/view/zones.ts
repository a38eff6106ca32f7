import { END_RENTAL_ALL } from '@/core/constants';
import type { Branch, PromotionArea } from '@/core/records/branch';
import type { MultiPolygon } from '@/core/records/geometry';
import type { SettingsDocument } from '@/core/settings/types';
import type { MapFeature, MapLayer } from '@/platform/map/types';

type BranchZoneName = 'businessArea' | 'mapOverlayWarning' | 'mapOverlayProhibited';

/** What a press on a zone explains. */
export type Zone =
  | { name: BranchZoneName }
  | { name: 'mapOverlayDiscount' | 'mapOverlaySurcharge'; area: PromotionArea };

type ZoneColors = SettingsDocument['theme.colors.map'];

/** Shared by all zones: each further source and layer slows every frame of a moving map. */
export const ZONE_LAYERS: readonly MapLayer[] = [
  {
    kind: 'fill',
    id: 'zones fill',
    place: 'zones',
    minZoom: 9,
    color: { value: 'color' },
    opacity: { value: 'opacity' },
  },
  {
    kind: 'line',
    id: 'zones outline',
    place: 'zones',
    minZoom: 9,
    color: { value: 'color' },
    width: 2,
  },
];

function zoneFeature(
  item: Zone,
  id: number,
  shape: MultiPolygon | undefined,
  color: string,
  opacity: number,
): MapFeature<Zone>[] {
  if (!shape?.coordinates) return [];
  const geometry = { type: 'MultiPolygon' as const, coordinates: shape.coordinates };
  return [{ key: `${item.name} ${id}`, item, geometry, values: { color, opacity } }];
}

/** The beginnings of a branch's own "…Color" and "…Opacity". */
const AREA_COLOR_NAMES: Record<BranchZoneName, string> = {
  businessArea: 'businessArea',
  mapOverlayWarning: 'restrictedArea',
  mapOverlayProhibited: 'prohibitedArea',
};

/** Stations have no zones of their own. */
const hasZones = ({ types }: Branch) => types?.[0] !== 'STATION_BASED';

export function branchZones(
  branches: readonly Branch[],
  name: BranchZoneName,
  colors: ZoneColors,
): MapFeature<Zone>[] {
  const own = AREA_COLOR_NAMES[name];
  return branches.filter(hasZones).flatMap((branch) => {
    const color = (branch.appProperties?.[`${own}Color`] as string) || colors[name];
    // An opacity of 0 is ignored: the tenant's value applies.
    const opacity = Number(branch.appProperties?.[`${own}Opacity`]) || colors[`${name}.opacity`];
    return zoneFeature({ name }, branch.id, branch[name], color, opacity);
  });
}

export function promotionZones(
  areas: readonly PromotionArea[],
  colors: ZoneColors,
): MapFeature<Zone>[] {
  return areas.flatMap((area, index) => {
    const isDiscount = area.type === 'GeoFencePromotion';
    const name = isDiscount ? 'mapOverlayDiscount' : 'mapOverlaySurcharge';
    const opacity = colors[`${name}.opacity`];
    return zoneFeature({ name, area }, index, area.geoFence, colors[name], opacity);
  });
}

/** Areas that change the price of a ride's end. */
export const endsRental = ({ applicableRentalType }: PromotionArea) =>
  END_RENTAL_ALL.includes(applicableRentalType);
