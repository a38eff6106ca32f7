/*
 * Puts a vehicle's charge and range into a single battery line.
 */
import { Colors } from '@/core/palette';
import type { Vehicle } from '@/core/records/vehicle';
import { FactLine } from '@/map/vehicle/VehicleFacts';

/** "80 % - 12km"; empty when the vehicle doesn't report its charge. */
export function IconBatteryState({ vehicle }: { vehicle?: Partial<Vehicle> }) {
  const { stateOfCharge, remainingKilometers } = vehicle ?? {};
  // Checks the type so that a charge of 0 still shows, as "0 %"; a range of 0 is left out.
  if (typeof stateOfCharge !== 'number') return null;
  const text = `${stateOfCharge} %${remainingKilometers ? ` - ${remainingKilometers}km` : ''}`;
  return (
    <FactLine icon="battery" iconColor={Colors.colors.ACTIVE}>
      {text}
    </FactLine>
  );
}
