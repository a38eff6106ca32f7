import type { Vehicle } from '@/core/records/vehicle';

/** "80 %", with a range "80 % - 25km"; where room is short "80% - 25km". */
export function chargeText(
  { stateOfCharge, remainingKilometers }: Partial<Vehicle>,
  { isShort = false } = {},
) {
  const charge = stateOfCharge ?? 0;
  if (!remainingKilometers) return `${charge} %`;
  return `${charge}${isShort ? '' : ' '}% - ${remainingKilometers}km`;
}
