import { PERSONAL_TYPE } from '@/core/constants';
import type { RootState } from '@/core/store/state';
import { createReservation, type RequestHandlers, rentalOperation } from '@/map/store/actions';
import { isReserved } from '@/map/store/rentals/heldRental';
import { selectAllRentals, selectKnownVehicle, selectRental } from '@/map/store/selectors';
import { type Account, selectAccounts } from './account';

/** One try to unlock a vehicle. */
export interface Attempt {
  vehicleCode: string;
  account: Account;
}

/** Also for a vehicle that the rider has reserved: the backend starts that reservation. */
export const newRide = ({ vehicleCode, account }: Attempt, handlers: RequestHandlers) =>
  createReservation({ vehicleCode, startRentalState: 'ACTIVE', ...account, ...handlers });

/** With `qrUnlock` a code starts the held reservation or booking. During a ride another code is a further vehicle. */
function selectStarted(state: RootState, vehicleCode: string) {
  const scanned = selectAllRentals(state).find(({ vehicle }) => vehicle?.code === vehicleCode);
  const held = isReserved(scanned) ? scanned : selectRental(state);
  const startsHeld = held?.vehicle?.code === vehicleCode || isReserved(held);
  return state.auth.settings.rental.qrUnlock && startsHeld ? held : undefined;
}

export function requestFor(state: RootState, attempt: Attempt, handlers: RequestHandlers) {
  const { vehicleCode } = attempt;
  const held = selectStarted(state, vehicleCode);
  return held
    ? rentalOperation({ rentalId: held.id, state: 'START', vehicleCode, ...handlers })
    : newRide(attempt, handlers);
}

/** The payer of a held reservation, which is fixed. Undefined when the rider has to be asked. */
export function selectPayerOfStarted(state: RootState, vehicleCode: string): Account | undefined {
  const held = selectStarted(state, vehicleCode);
  const { type = PERSONAL_TYPE } = held ?? {};
  const [payer, ...others] = selectAccounts(state).filter(({ account }) => account.type === type);
  return held && others.length === 0 ? payer?.account : undefined;
}

/** Known for vehicles that the map has shown or that the rider holds. */
export const selectCategoryIdOf = (state: RootState, vehicleCode: string) =>
  selectKnownVehicle(state, { vehicleCode })?.categoryId;
