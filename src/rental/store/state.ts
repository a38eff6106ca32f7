export const initialState = () => ({
  /** The backend has said what the rider holds. */
  isListKnown: false,
  /** The ride whose end was checked. */
  endingRentalId: null as number | null,
  /** The ride that the rider wants to end: the first list without it brings the summary. */
  endAskedId: null as number | null,
  /** The reservation that minutes are bought for. */
  extendingRentalId: null as number | null,
  /** The ride that the summary shows. */
  endedRentalId: null as number | null,
  /** Of the end-station sheet or the group's, whichever stood last. */
  sheetHeight: 0,
});

type RentalState = ReturnType<typeof initialState>;

declare module '@/core/store/state' {
  interface RootState {
    rental: RentalState;
  }
}
