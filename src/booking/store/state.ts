import type { Failure } from '@/core/client/transport';
import type { AvailableCategory, Booking, StationAvailability } from '@/core/records/booking';
import type { Rental, RentalAddition } from '@/core/records/rental';

/** The vehicle and time for which extras are priced. */
export interface AdditionsQuery {
  branchId: number;
  vehicleCategoryId: number;
  bookingStartTime: string;
  bookingEndTime: string;
}

/** Bookings with the same start keep their order, in which a group picks up its vehicles. */
export const byStart = (one: Booking, other: Booking) =>
  Date.parse(one.startTime) - Date.parse(other.startTime);

/** Rides on one page of the history. */
export const RIDES_A_PAGE = 5;

const none = () => ({}) as unknown;

/** The `bookings` slice: one entry for each remote operation. */
export const initialState = () => ({
  /** The next button of the flow's footer is disabled. */
  disabledButton: false,
  getBookings: { bookings: [] as Booking[], errors: none(), inProgressBookings: false },
  availableCategories: {
    categories: [] as AvailableCategory[],
    errors: none(),
    inProgress: false,
    /** The list is the answer to the last request. */
    isCurrent: false,
  },
  availableStations: { stations: [] as StationAvailability[], errors: none(), inProgress: false },
  bookingAdditions: {
    query: null as AdditionsQuery | null,
    /** Null until `query` is answered. */
    additions: null as RentalAddition[] | null,
    inProgress: false,
  },
  getRentals: { rentals: [] as Rental[], errors: none(), inProgress: false },
  /** `errors` is set when the last cancellation has failed. */
  cancelBooking: {
    errors: undefined as Failure | undefined,
    inProgressCancelBooking: false,
  },
  getCanceledBookings: {
    canceledBookings: [] as Booking[],
    errors: none(),
    inProgressCanceledBookings: false,
  },
  activeRentalBooking: {
    booking: null as Booking | null,
    errors: none(),
    inProgressActiveBooking: false,
  },
  detailedActiveBooking: {
    booking: null as Booking | null,
    errors: null as unknown,
    inProgress: false,
  },
});

export type BookingsState = ReturnType<typeof initialState>;

declare module '@/core/store/state' {
  interface RootState {
    bookings: BookingsState;
  }
}
