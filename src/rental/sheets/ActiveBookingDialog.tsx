/*
 * Draws the sheet of a running ride from the ride in the store, and nothing when there is none.
 * The ride is handed down as a prop, while the parts read settings, category and prices through
 * selectors of their own. The facts about vehicle, price, charge and time come first, and the
 * ride's buttons stand below them. The sheet has a single stop, at the ride's height.
 */
import { View } from 'react-native';
import { INSURANCE, PERSONAL_TYPE } from '@/core/constants';
import { Colors } from '@/core/palette';
import type { Rental } from '@/core/records/rental';
import { selectRentalSettings, selectShowGrossPrice } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { deepEqual } from '@/core/utils/values';
import { selectRide } from '@/map/store/selectors';
import { ridePriceText } from '@/map/vehicle/prices';
import { sheetStyles } from '@/map/vehicle/sheetStyles';
import { FactLine, VehicleFacts } from '@/map/vehicle/VehicleFacts';
import { selectRidesForBusiness } from '@/map/view/selectors';
import { selectInsurance } from '@/signin/store/selectors';
import { SheetHandle } from '@/ui/components/SheetHandle';
import { Spinner } from '@/ui/components/Spinner';
import { Tag } from '@/ui/components/Tag';
import { useRentalPriceTimeSlots } from '@/wallet/useRentalPriceTimeSlots';
import { RideButtons } from '../components/RideButtons';
import { useDriveTime } from '../components/useDriveTime';
import { RIDE_HEIGHT, selectRideCategory } from '../store/rideSheet';
import { RideSheet } from './RideSheet';

/** The sheet of a running ride: price, charge, parking and ending. */
export function ActiveBookingDialog() {
  // Compared by value: an equal answer of the next poll redraws nothing.
  const ride = useSelector(selectRide, deepEqual);
  const s = sheetStyles(Colors.colors);
  if (!ride) return null;
  return (
    <RideSheet stops={stops}>
      <SheetHandle />
      <View style={s.body}>
        <Ride ride={ride} />
        <RideButtons ride={ride} />
      </View>
    </RideSheet>
  );
}

function Ride({ ride }: { ride: Rental }) {
  const { vehicle, driveStartTime } = ride;
  const category = useSelector(selectRideCategory);
  // The vehicle can be missing; the empty object then leaves both figures undefined, and the
  // charge line is left out.
  const { stateOfCharge, remainingKilometers } = vehicle ?? {};
  // A missing figure becomes false and is filtered out before the join: 80 and 25 give "80% - 25"
  // with the unit, 80 alone gives "80%". Testing the type keeps a charge of 0, which a plain truth
  // test would drop.
  const charge = [
    typeof stateOfCharge === 'number' && `${stateOfCharge}%`,
    typeof remainingKilometers === 'number' &&
      `${remainingKilometers} ${strings('Map.kilometersShort')}`,
  ];
  return (
    <VehicleFacts vehicle={vehicle} category={category} badge={<AccountBadge ride={ride} />}>
      <PriceLine ride={ride} />
      {charge.some(Boolean) && (
        <FactLine icon="battery">{charge.filter(Boolean).join(' - ')}</FactLine>
      )}
      {driveStartTime && <DriveTime since={driveStartTime} />}
    </VehicleFacts>
  );
}

/**
 * When `hasAccounts` is falsy the account icon is left out, so an uninsured ride has no badge at
 * all. Otherwise the account icon shows in either case, with the shield before it if the ride is
 * insured.
 */
function AccountBadge({ ride: { type = PERSONAL_TYPE, additions } }: { ride: Rental }) {
  // Only a fallback for a ride without `additions`. Additions that lack INSURANCE give false,
  // which `??` keeps.
  const isWanted = useSelector(selectInsurance);
  // If the rider has changed this choice since the ride's start, that counts only for the next ride.
  const isInsured = additions?.includes(INSURANCE) ?? isWanted;
  const hasAccounts = useSelector(selectRidesForBusiness);
  const account = type === PERSONAL_TYPE ? 'user' : 'briefcase';
  if (!hasAccounts) return isInsured ? <Tag icon="shield" /> : null;
  return isInsured ? <Tag icon="shield" icon2={account} /> : <Tag icon={account} />;
}

function PriceLine({ ride }: { ride: Rental }) {
  const { displayRentalPrice } = useSelector(selectRentalSettings);
  const showsGross = useSelector(selectShowGrossPrice);
  const pricing = useSelector(({ map }) => map.rentalPricing);
  const { vehicleCategoryPriceSlots: slots } = useRentalPriceTimeSlots(
    ride.branchId,
    ride.vehicle?.categoryId,
  );
  // These cases show no line, not even the spinner. The return has to stay below the hooks, which
  // must run in the same order at each render.
  if (pricing?.isBooking || !displayRentalPrice) return null;
  const price = ridePriceText(ride, pricing, { slots, showsGross });
  if (price) return <FactLine>{price}</FactLine>;
  // The prices have loaded, and there is none for this ride.
  if (pricing) return null;
  return (
    <FactLine>
      <Spinner size={12} color={Colors.colors.PRIMARY} />
    </FactLine>
  );
}

/**
 * A component of its own because `Ride` shows the time only when there is a start time, and a hook
 * can't be called conditionally there.
 */
function DriveTime({ since }: { since: string }) {
  return <FactLine icon="clock">{useDriveTime(since)}</FactLine>;
}

/**
 * Created once, so `RideSheet` gets the same array at each render.
 */
const stops = [RIDE_HEIGHT];
