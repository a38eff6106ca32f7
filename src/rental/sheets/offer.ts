import type { RootState } from '@/core/store/state';
import { getIsOnlyTavikUser, getIsTavikUser } from '@/core/utils/tavik';
import {
  selectCategory,
  selectDueBooking,
  selectIsOperating,
  selectIsVehicleDiscounted,
  selectIsVehicleSheetOpen,
  selectRequirementsOf,
  selectReservationOf,
  selectRide,
  selectSelectedVehicle,
  selectStationSheetHeight,
} from '@/map/store/selectors';
import { selectRidesForBusiness } from '@/map/view/selectors';
import { selectBusiness } from '@/profile/business/store/selectors';
import { selectCustomer } from '@/signin/store/selectors';
import { selectHoldsRental } from '@/stations/store/selectors';
import { selectIsForBusiness } from '../payer';
import { selectIsRideSheetOpen, selectRideSheetHeight } from '../store/rideSheet';

/** What the sheet of the selected vehicle shows. */
export interface Offer {
  /** The main button. */
  action: 'rent' | 'reserve' | 'requirements' | 'booking';
  /** A due booking comes first, and is all that the sheet shows. */
  isBookingDue: boolean;
  canLocate: boolean;
  /** The accounts that the rider can choose from; undefined without a choice. */
  accounts: { business: boolean; tavik: boolean } | undefined;
  hasBenefit: boolean;
  hasRequirements: boolean;
}

const selectReservationHere = (state: RootState) =>
  selectReservationOf(state, selectSelectedVehicle(state).id);

/** The currency of the selected vehicle's prices. A reservation names its own. */
export const selectPriceCurrency = (state: RootState) =>
  selectReservationHere(state)?.currency || selectSelectedVehicle(state).currency;

function selectHasRequirements(state: RootState): boolean {
  const isForBusiness = selectIsForBusiness(state, selectReservationHere(state));
  return (
    (!isForBusiness || selectBusiness(state)?.checkRentalRequirements === true) &&
    !selectIsOperating(state) &&
    selectRequirementsOf(state, selectSelectedVehicle(state)).length > 0 &&
    state.auth.settings.rental.displayRentalRequirements &&
    !getIsTavikUser(selectCustomer(state))
  );
}

export function selectOffer(state: RootState): Offer {
  const vehicle = selectSelectedVehicle(state);
  const customer = selectCustomer(state);
  const isReservedHere = selectReservationHere(state) !== undefined;
  const isBookingDue = !selectHoldsRental(state) && selectDueBooking(state) !== undefined;

  const { commands } = selectCategory(state, vehicle.categoryId)?.appProperties ?? {};
  const offers = (command: string) => !commands || commands.includes(command);

  const hasRequirements = !isBookingDue && selectHasRequirements(state);
  const step = isReservedHere || !offers('reservation') ? 'rent' : 'reserve';

  const business = selectRidesForBusiness(state);
  const tavik = getIsTavikUser(customer);
  // A reservation's payer is fixed.
  const isChoice =
    (business || tavik) && !isReservedHere && !isBookingDue && !getIsOnlyTavikUser(customer);
  return {
    isBookingDue,
    action: isBookingDue ? 'booking' : hasRequirements ? 'requirements' : step,
    canLocate: isReservedHere && offers('locate'),
    accounts: isChoice ? { business, tavik } : undefined,
    hasBenefit: !isBookingDue && selectIsVehicleDiscounted(state),
    hasRequirements,
  };
}

/** The sheet's height in points, by the cards that it shows. */
export const heightOf = ({
  accounts,
  hasBenefit,
  hasRequirements,
  isBookingDue,
}: Partial<Record<keyof Offer, unknown>>) =>
  250 + 75 * [accounts, hasBenefit, hasRequirements, isBookingDue].filter(Boolean).length;

/** The height of the tallest sheet: the map's buttons stay above it for every vehicle. */
export const selectTallestOffer = (state: RootState) =>
  heightOf({
    accounts: selectRidesForBusiness(state) || getIsTavikUser(selectCustomer(state)),
    hasBenefit: true,
    hasRequirements: state.auth.settings.rental.displayRentalRequirements,
  });

/** The height of the open sheet of a vehicle, a ride or a station. */
export function selectSheetHeight(state: RootState): number {
  const station = selectStationSheetHeight(state);
  if (selectRide(state))
    return Math.max(station, selectIsRideSheetOpen(state) ? selectRideSheetHeight(state) : 0);
  return selectIsVehicleSheetOpen(state) ? heightOf(selectOffer(state)) : station;
}
