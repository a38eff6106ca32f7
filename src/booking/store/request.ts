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

/** Where a booking starts: at a station, or at the rider's own pin. */
export interface Place {
  station: Partial<Branch>;
  pin?: Coordinates;
}

/** An edited booking's own vehicle counts as free: it may be the station's last. */
const selectOwnAsFree = (state: RootState) => ({
  excludeBookingId: selectBookingData(state).editedBooking?.id,
});

/** The days for the calendar. An extension has its vehicle, so other bookings at the station don't matter. */
export const selectDaysQuery = (state: RootState) => ({
  branchId: selectBookingData(state).editedBooking?.prolong
    ? undefined
    : selectBookingStation(state).id,
  ...selectOwnAsFree(state),
});

/** Asks what is offered at this place at the draft's time. */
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

/** The vehicle and time for which the draft's extras are priced. */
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

/** Null until they are loaded for the draft's vehicle and time. */
export function selectOfferedAdditions(state: RootState): RentalAddition[] | null {
  const { query, additions } = state.bookings.bookingAdditions;
  return deepEqual(query, selectAdditionsQuery(state)) ? additions : null;
}

/** Whether the extra is shown. An insurance can't be sold without its price. */
export const isForSale = ({ isInternal, code, pricingInformation }: RentalAddition) =>
  !isInternal && (code !== INSURANCE || Boolean(pricingInformation?.estimation));

/** The extras that are ticked at first: only shown ones, but an edited booking keeps what it has. */
export function selectPreselectedAdditions(state: RootState): RentalAddition[] | undefined {
  const { preselectedAdditions = [], editedBooking } = selectBookingData(state);
  return selectOfferedAdditions(state)?.filter(
    (addition) =>
      preselectedAdditions.includes(addition.code) &&
      (isForSale(addition) || editedBooking?.additions?.includes(addition.code)),
  );
}

/**
 * The extras of the summary and the request: the rider's choice, else those ticked at first. Undefined until their
 * prices for the draft's time are known.
 */
export function selectChosenAdditions(state: RootState): RentalAddition[] | undefined {
  const { additions, preselectedAdditions = [] } = state.map.bookingData;
  if (additions || preselectedAdditions.length === 0) return additions ?? [];
  return selectPreselectedAdditions(state);
}

/**
 * Who pays for the draft. If a business booking doesn't name the business, it is the one that now pays for the rider.
 * While none is known, the backend decides, so that the rider isn't billed.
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

/** Where the draft starts and ends, in the fields of a booking. */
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
