import { DISCOUNTED, REWARDED } from '@/core/constants';
import type { CategoryAppProperties, Vehicle, VehicleCategory } from '@/core/records/vehicle';
import { getMapPinIcons } from '@/core/utils/mapPins';
import { hasPosition } from './features';

type PinKind = 'default' | 'reward' | 'promotion';

const STANDARD_PIN_SIZE = 1.5;

export const pinSize = (properties?: CategoryAppProperties) =>
  Number(properties?.['icon.map.size'] ?? STANDARD_PIN_SIZE) || STANDARD_PIN_SIZE;

/** A benefit has a pin of its own only where the category has a picture for it. */
function benefitOf(
  { benefits }: Pick<Vehicle, 'benefits'>,
  properties: CategoryAppProperties | undefined,
  rewardsActive: boolean,
  suffix: '' | '.active' = '',
): PinKind {
  const has = (benefit: string, kind: PinKind) =>
    benefits?.includes(benefit) && properties && `icon.map.${kind}${suffix}` in properties;
  if (rewardsActive && has(REWARDED, 'reward')) return 'reward';
  return has(DISCOUNTED, 'promotion') ? 'promotion' : 'default';
}

/** The pin of a selected or reserved vehicle. */
export function selectedPinKind(
  vehicle: Pick<Vehicle, 'benefits'>,
  properties: CategoryAppProperties | undefined,
  rewardsActive: boolean,
) {
  const benefit = benefitOf(vehicle, properties, rewardsActive, '.active');
  return benefit === 'default' ? 'selected' : (`${benefit}.active` as const);
}

export interface PinGroup {
  /** Stays the same between lists of vehicles. */
  name: string;
  kind: PinKind;
  category?: VehicleCategory;
  vehicles: Vehicle[];
}

/** Groups exist only once the categories have loaded, so a group without a category gets a built-in pin at once. */
export const pinOf = ({ category, kind }: PinGroup) =>
  getMapPinIcons(category?.appProperties ?? {}, kind);

interface PinInput {
  vehicles: readonly Vehicle[];
  categories: readonly VehicleCategory[];
  rewardsActive: boolean;
  /** Vehicles with layers of their own: the rider's and the selected one. */
  apart: readonly (number | undefined)[];
  /** Ids, as texts, of the vehicles that stand in docking stations. */
  docked: ReadonlySet<string>;
}

const KINDS: readonly PinKind[] = ['default', 'reward', 'promotion'];

/** Groups vehicles with the same picture, by category and kind of pin. */
export function groupPins({ vehicles, categories, rewardsActive, apart, docked }: PinInput) {
  if (categories.length === 0) return [];
  const known = new Map(categories.map((category) => [category.id, category]));
  const groups = new Map<string, PinGroup>();
  for (const vehicle of vehicles) {
    if (apart.includes(vehicle.id) || !hasPosition(vehicle)) continue;
    if (docked.size > 0 && docked.has(String(vehicle.id))) continue;
    const category = known.get(vehicle.categoryId);
    const kind = vehicle.benefits?.length
      ? benefitOf(vehicle, category?.appProperties, rewardsActive)
      : 'default';
    const name = `${vehicle.categoryId} ${kind}`;
    let group = groups.get(name);
    if (!group) {
      group = { name, kind, category, vehicles: [] };
      groups.set(name, group);
    }
    group.vehicles.push(vehicle);
  }
  const rank = ({ category, kind }: PinGroup) =>
    (category?.id ?? Number.MAX_SAFE_INTEGER / 4) * KINDS.length + KINDS.indexOf(kind);
  return [...groups.values()].sort((a, b) => rank(a) - rank(b));
}
