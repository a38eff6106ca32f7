import { PERSONAL_TYPE } from '@/core/constants';
import type { BookingRequest } from '@/core/records/booking';
import type { RentalAddition } from '@/core/records/rental';
import type { RootState } from '@/core/store/state';
import { deepEqual } from '@/core/utils/values';
import { selectOwnPin, selectReturnStation } from './selectors';
import type { AdditionsQuery } from './state';

export const inUtc = (instant: string) => new Date(instant).toISOString();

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

/** What the summary lists and the request names. Without a choice, an edited booking keeps its own. */
export function selectChosenAdditions(state: RootState): RentalAddition[] {
  const { additions, editedBooking } = state.map.bookingData;
  if (additions) return additions;
  const offered = selectOfferedAdditions(state);
  // Its own prices are those of the old time.
  return (editedBooking?.additions ?? []).map(
    (own) => offered?.find(({ code }) => code === own.code) ?? own,
  );
}

/** The draft as the backend takes it; nothing while it lacks its vehicle or its time. */
export function selectBookingRequest(state: RootState): BookingRequest | undefined {
  const draft = state.map.bookingData;
  const { vehicle, startTime, endTime, userGroupCode, linkedBookingId } = draft;
  if (!vehicle || !startTime || !endTime) return undefined;
  const coordinates = selectOwnPin(state);
  const returnStation = selectReturnStation(state);
  return {
    reason: draft.reason || null,
    branchId: vehicle.branchId,
    startTime: inUtc(startTime),
    endTime: inUtc(endTime),
    vehicleCategoryId: vehicle.categoryId,
    userGroupCode: userGroupCode || null,
    rentalType: userGroupCode ? 'BUSINESS' : PERSONAL_TYPE,
    additions: selectChosenAdditions(state).map(({ code }) => code),
    ...(coordinates && { startPosition: { type: 'Point', coordinates } }),
    ...(returnStation && { endBranchId: returnStation.id }),
    ...(linkedBookingId && !draft.editedBooking ? { linkedBookingId } : {}),
  };
}
