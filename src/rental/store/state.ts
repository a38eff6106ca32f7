export const initialState = () => ({
  /** The rider's rentals have been loaded. */
  isListKnown: false,
  /** The ride whose end was checked. */
  endingRentalId: null as number | null,
  /** The ride that the rider wants to end: the summary opens with the first list without it. */
  endAskedId: null as number | null,
  /** The reservation whose minutes are on offer. */
  extendingRentalId: null as number | null,
  /** The ride of the summary. */
  endedRentalId: null as number | null,
  /** The height of the last end-station or group sheet. */
  sheetHeight: 0,
});

type RentalState = ReturnType<typeof initialState>;

declare module '@/core/store/state' {
  interface RootState {
    rental: RentalState;
  }
}
