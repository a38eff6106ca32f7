import { network } from '../client/network';
import type {
  AvailableCategory,
  Booking,
  BookingRequest,
  DayAvailability,
  ExtendableInfo,
  ExtensionEstimate,
  StationAvailability,
} from '../records/booking';
import { path } from './path';

interface OfBooking {
  bookingId: number;
}

export const bookingVehicleApi = (request: BookingRequest, key: string) =>
  network.post<Booking>('/bookings', request, key);

export const editBookingApi = async ({
  bookingId,
  params,
}: OfBooking & { params: Partial<BookingRequest> }) =>
  network.patch<Booking>(path`/bookings/${bookingId}`, params);

export const getBookingByIdApi = async (bookingId: number) =>
  network.get<Booking>(path`/bookings/${bookingId}`);

/** Hands the vehicle over: the booking gets its rental. */
export const pickUpVehicleApi = async ({ bookingId }: OfBooking) =>
  network.post<Booking>(path`/bookings/${bookingId}`);

/** Assigns a vehicle to the booking. */
export const checkInVehicleApi = async ({ bookingId }: OfBooking) =>
  network.post<Booking>(path`/bookings/${bookingId}/check-in`);

export const cancelBookingApi = async ({ bookingId }: OfBooking) =>
  network.delete(path`/bookings/${bookingId}`);

/** The answer is an empty text if there is no active booking. */
export const getActiveBookingVehicleApi = () => network.get<Booking | ''>('/bookings?active');

export const getApprovedBookingVehicleApi = () =>
  network.get<Booking[]>('/bookings/?state=APPROVED&state=BOOKED&state=DELIVERED');

export const getCanceledBookingVehicleApi = async ({ page }: { page: number }) =>
  network.get<Booking[]>(path`/bookings/?page=${page}&size=10&state=CANCELED&state=EXPIRED`);

export const getBookingsViewByState = async (view: string) =>
  network.get<Booking[]>(path`/bookings?view=${view}`);

/**
 * On which days and at which hours a station has vehicles. The backend takes the device's time zone from the offsets of
 * both dates.
 */
export const getAvailabilityApi = (query: {
  branchId: number;
  startDate: string;
  endDate: string;
  excludeBookingId?: number;
}) => network.get<DayAvailability[]>('/bookings/availability', query);

/** The vehicle attributes come from `getFilterIdsForQueryString`. */
type AttributeQuery = { [vehicleAttributes: `vehicleAttributes[${string}]`]: string };

/** At a station or at the rider's own pin; times in UTC. */
export type CategoriesQuery = AttributeQuery & {
  branchId?: number;
  endTime: string;
  startTime: string;
  lng?: number;
  lat?: number;
  excludeBookingId?: number;
};

export const getAvailableCategoriesApi = (query: CategoriesQuery) =>
  network.get<AvailableCategory[]>('/bookings/available-categories', query);

/** Both times or none. */
export const getAvailableStationsApi = (
  query: AttributeQuery & { startTime?: string; endTime?: string },
) => network.get<StationAvailability[]>('/bookings/available-stations', query);

/** Whether the ride can last until `endDate`, and how long at most. */
export const getProlongationData = async (bookingId: number, endDate: Date) =>
  network.get<ExtendableInfo>(
    path`/bookings/${bookingId}/extendable?endDate=${endDate.toISOString()}`,
  );

export const estimateProlongation = async (bookingId: number, endTime: string) =>
  network.get<ExtensionEstimate>(
    path`/bookings/${bookingId}/estimate-extension?endTime=${endTime}`,
  );
