/*
 * Builds three figures for the rider, lets the drawer settings adjust each one, and sorts them by
 * the index that results. The indexes 0 to 2 given here are only the starting order, so the sort
 * has to come after the adjusting.
 */
import type { Customer } from '@/core/records/customer';
import type { SettingsDocument } from '@/core/settings/types';
import { adjust } from './drawerSettings';

/**
 * Rounds up, and changes the unit only above 1000: with "g" and "kg", 1000 gives 1000g, 1001 gives
 * 2kg and 0.2 gives 1g.
 */
const inThousands = (value: number, unit: string, unitOfThousand: string) =>
  value > 1000 ? `${Math.ceil(value / 1000)}${unitOfThousand}` : `${Math.ceil(value)}${unit}`;

/** The rider's statistics, in the tenant's order. */
export function listStatistics(
  { ridesKilometers, rides, co2SavedInG }: Customer,
  settings: SettingsDocument,
  color: string,
) {
  const statistics = [
    {
      element: 'kilometers',
      index: 0,
      title: 'Profile.kilometers',
      iconName: 'route',
      value: inThousands(ridesKilometers, '', 'k'),
    },
    {
      element: 'rides',
      index: 1,
      title: 'Profile.rides',
      iconName: settings.rental.qrVehicleIcon,
      value: String(rides),
    },
    {
      element: 'saved',
      index: 2,
      title: 'Profile.saved',
      iconName: 'co2',
      value: inThousands(co2SavedInG, 'g', 'kg'),
    },
  ];
  return statistics
    .map((statistic) =>
      adjust({ ...statistic, iconColor: color }, settings.drawer.userStatsElements),
    )
    .sort((a, b) => a.index - b.index);
}
