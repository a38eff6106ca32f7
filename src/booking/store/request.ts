import { getFilterIdsForQueryString } from '@/core/client/query';
import { BUSINESS_TYPE, INSURANCE, PERSONAL_TYPE } from '@/core/constants';
import type { CategoriesQuery } from '@/core/endpoints/bookings';
import type { BookingRequest } from '@/core/records/booking';
import type { Branch } from '@/core/records/branch';
import type { Coordinates } from '@/core/records/geometry';
import type { RentalAddition } from '@/core/records/rental';
import type { RootState } from '@/core/store/state';
import { deepEqual } from '@/core/utils/values';
import { selectBookingData, selectBookingFilters } from '@/map/store/selectors';
import { selectBusinessCode } from '@/profile/business/store/selectors';
import { selectBookingStation, selectEndBranchId, selectOwnPin } from './selectors';
import type { AdditionsQuery } from './state';

export const inUtc = (instant: string) => new Date(instant).toISOString();

/** Where the rider asked for a vehicle; an alternative stands elsewhere. */
export interface Place {
  station: Partial<Branch>;
  pin?: Coordinates;
}

/** The vehicle of a booking that is edited counts as free: it may be the station's last. */
const selectOwnAsFree = (state: RootState) => ({
  excludeBookingId: selectBookingData(state).editedBooking?.id,
});

/** Whose days the calendar shows. A ride has its vehicle: whatever else is booked at the station doesn't matter. */
export const selectDaysQuery = (state: RootState) => ({
  branchId: selectBookingData(state).editedBooking?.prolong
    ? undefined
    : selectBookingStation(state).id,
  ...selectOwnAsFree(state),
});

/** What can be had there at the draft's time. */
export function selectOffersQuery(
  state: RootState,
  { station, pin }: Place,
): CategoriesQuery | undefined {
  const { startTime, endTime, branchId, isFromBooking } = selectBookingData(state);
  if (!startTime || !endTime) return undefined;
  return {
    branchId: station.id ?? (branchId || undefined),
    endTime: inUtc(endTime),
    startTime: inUtc(startTime),
    lng: pin?.[0],
    lat: pin?.[1],
    ...selectOwnAsFree(state),
    ...(isFromBooking
      ? {}
      : getFilterIdsForQueryString(selectBookingFilters(state).additionalFilters)),
  };
}

/** What the additions of the draft have to be priced for. */
export function selectAdditionsQuery({ map }: RootState): AdditionsQuery | undefined {
  const { vehicle, startTime, endTime } = map.bookingData;
  if (!vehicle || !startTime || !endTime) return undefined;
  return {
    branchId: vehicle.branchId,
    vehicleCategoryId: vehicle.categoryId,
    bookingStartTime: startTime,
    bookingEndTime: endTime,
  };
}

/** Null until they are loaded for the draft's own vehicle and time. */
export function selectOfferedAdditions(state: RootState): RentalAddition[] | null {
  const { query, additions } = state.bookings.bookingAdditions;
  return deepEqual(query, selectAdditionsQuery(state)) ? additions : null;
}

/** What the rider is shown to choose from. An insurance can't be sold without its price. */
export const isForSale = ({ isInternal, code, pricingInformation }: RentalAddition) =>
  !isInternal && (code !== INSURANCE || Boolean(pricingInformation?.estimation));

/** What the choice begins with. What isn't shown can't be chosen, but an edited booking keeps what it has. */
export function selectPreselectedAdditions(state: RootState): RentalAddition[] | undefined {
  const { preselectedAdditions = [], editedBooking } = selectBookingData(state);
  return selectOfferedAdditions(state)?.filter(
    (addition) =>
      preselectedAdditions.includes(addition.code) &&
      (isForSale(addition) || editedBooking?.additions?.includes(addition.code)),
  );
}

/**
 * What the summary lists and the request names: the rider's choice, else what it would begin with.
 * Undefined until their prices for the draft's time are known.
 */
export function selectChosenAdditions(state: RootState): RentalAddition[] | undefined {
  const { additions, preselectedAdditions = [] } = state.map.bookingData;
  if (additions || preselectedAdditions.length === 0) return additions ?? [];
  return selectPreselectedAdditions(state);
}

/**
 * Who pays for the draft. A company's booking need not name it: then it is the one that pays for the rider, and while
 * nobody knows of any, the request leaves the company to the backend rather than the bill to the rider.
 */
export function selectDraftPayer(
  state: RootState,
): Pick<BookingRequest, 'rentalType' | 'userGroupCode'> {
  const { userGroupCode, rentalType } = selectBookingData(state);
  const isBusiness = userGroupCode || (userGroupCode === null && rentalType === BUSINESS_TYPE);
  if (!isBusiness) return { rentalType: PERSONAL_TYPE, userGroupCode: null };
  const code = userGroupCode || selectBusinessCode(state);
  return { rentalType: BUSINESS_TYPE, userGroupCode: code ?? null };
}

/** Where the draft begins and ends, as its booking will say it. */
export function selectPlaces(
  state: RootState,
): Partial<Pick<BookingRequest, 'branchId' | 'startPosition' | 'endBranchId'>> {
  const coordinates = selectOwnPin(state);
  const endBranchId = selectEndBranchId(state);
  return {
    branchId: selectBookingData(state).vehicle?.branchId,
    ...(coordinates && { startPosition: { type: 'Point', coordinates } }),
    ...(endBranchId && { endBranchId }),
  };
}

export function selectBookingRequest(state: RootState): BookingRequest | undefined {
  const draft = state.map.bookingData;
  const { vehicle, startTime, endTime, linkedBookingId } = draft;
  const additions = selectChosenAdditions(state);
  if (!vehicle || !startTime || !endTime || !additions) return undefined;
  return {
    ...selectPlaces(state),
    reason: draft.reason || null,
    branchId: vehicle.branchId,
    startTime: inUtc(startTime),
    endTime: inUtc(endTime),
    vehicleCategoryId: vehicle.categoryId,
    ...selectDraftPayer(state),
    additions: additions.map(({ code }) => code),
    ...(linkedBookingId && !draft.editedBooking ? { linkedBookingId } : {}),
  };
}
