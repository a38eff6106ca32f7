/*
 * Covers a rental from reservation to feedback, together with the requests about its vehicle, such
 * as locating it or reporting damage. Each function builds one request and returns the promise of
 * `network`. Functions that put an id into the address are `async`, so that a value refused by
 * `path` rejects the promise and nothing is sent.
 */
import type { Asker } from '../client/errorStep';
import { fileService } from '../client/fileService';
import { network } from '../client/network';
import type {
  EndRequirementsResult,
  Rental,
  RentalAddition,
  RentalOperation,
  RentalOperationAnswer,
  RentalRequest,
  RentalRequirement,
  RewardStation,
  RideFeedback,
} from '../records/rental';
import type { DamageReportRequest, VehicleDamage } from '../records/vehicle';
import { path } from './path';

interface OfRental {
  rentalId: number;
}

interface OfVehicle {
  vehicleId: number;
}

/** A category at a branch; null asks without one. */
type CategoryQuery = {
  /**
   * Both ids may be left out or be null, so a caller can pass on what it has without checking
   * first.
   */
  branchId?: number | null;
  vehicleCategoryId?: number | null;
  bookingStartTime?: string;
  bookingEndTime?: string;
};

export const createReservationApi = (request: RentalRequest) =>
  network.post<Rental>('/rentals', request);

export const cancelReservationApi = async (rentalId: number) =>
  network.delete(path`/rentals/${rentalId}`);

/**
 * `state` travels under the name `operationType`, and `rentalId` only in the address. The other
 * details are spread last, so a field called `operationType` among them would win over `state`.
 */
export const rentalOperationApi = async ({ rentalId, state, ...details }: RentalOperation) =>
  network.post<RentalOperationAnswer>(path`/rentals/${rentalId}/operation`, {
    operationType: state,
    ...details,
  });

/**
 * Repeats the key `state` to ask for rentals in either state with one request. The answer is
 * therefore a list, and an entry may be a reservation that hasn't started as a ride.
 */
export const getActiveRentalApi = () =>
  network.get<Rental[]>('/rentals?state=ACTIVE&state=RESERVATION');

export const getRentalsApi = (query: { page: number; size?: number; state?: 'ENDED' }) =>
  network.get<Rental[]>('/rentals', query);

export const getRentalByIdApi = async ({ rentalId }: OfRental, asker?: Asker) =>
  network.get<Rental>(path`/rentals/${rentalId}`, undefined, asker);

/**
 * Only reads the rental and ends nothing. It passes no `asker`, so `network` gets `undefined`
 * there.
 */
export const endRentalHistoryApi = ({ rentalId }: OfRental) => getRentalByIdApi({ rentalId });

export const getRentalAdditionsApi = (query?: CategoryQuery) =>
  network.get<RentalAddition[]>('/rentals/additions', query);

export const getRentalRequirementsApi = (query: CategoryQuery & { userGroupCode?: string }) =>
  network.get<RentalRequirement[]>('/rentals/requirements', query);

export const endRentalRequirementsApi = async ({ rentalId }: OfRental) =>
  network.post<EndRequirementsResult>(path`/rentals/${rentalId}/requirements/end`);

/** `time` in minutes. */
export const buyReservationTimeApi = async (
  { rentalId, time }: OfRental & { time: number },
  key: string,
) => network.post(path`/rentals/${rentalId}/buy-reservation?minutes=${time}`, {}, key);

/**
 * Picks the two fields by name, so anything else on the caller's object stays out of the body.
 */
export const submitFeedbackApi = async ({
  rentalId,
  rating,
  ratingDescription,
}: OfRental & RideFeedback) =>
  network.post(path`/rentals/${rentalId}/feedback`, { rating, ratingDescription });

export const locateVehicleApi = async ({ vehicleId }: OfVehicle) =>
  network.post<Record<string, unknown>>(path`/vehicles/${vehicleId}/locate`);

/**
 * The whole report is the body, so `vehicleId` is sent twice: in the address and in the body. Both
 * come from the same field and can't differ.
 */
export const reportDamageApi = async (report: DamageReportRequest) =>
  network.post<VehicleDamage>(path`/vehicles/${report.vehicleId}/damages`, report);

export const getDamagesApi = async ({ vehicleId }: OfVehicle) =>
  network.get<VehicleDamage[]>(path`/vehicles/${vehicleId}/damages`);

export const getRewardStationsByBranchIdApi = (query: { branchId: number }) =>
  network.get<RewardStation[]>('/stations', query);

/**
 * The same function as `fileService`, under a name that fits the other endpoints. A change of its
 * parameters reaches the callers of both.
 */
export const uploadFileApi = fileService;
