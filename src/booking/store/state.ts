import type { Booking } from '@/core/records/booking';

/** The `bookings` slice: one entry for each remote operation. */
export const initialState = () => ({
  getBookings: { bookings: [] as Booking[], errors: {} as unknown, inProgressBookings: false },
});

export type BookingsState = ReturnType<typeof initialState>;

declare module '@/core/store/state' {
  interface RootState {
    bookings: BookingsState;
  }
}
