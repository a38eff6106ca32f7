import type { Point } from '@/core/records/geometry';

export const initialState = () => ({
  /** A list that was asked for after the last change has arrived. */
  isListCurrent: false,
  /** The ride whose end was checked. */
  endingRentalId: null as number | null,
  /** The ride whose end is on its way, or got no answer: a list without it tells first. */
  unansweredEnd: null as { rentalId: number; position?: Point } | null,
  /** The reservation that minutes are bought for. */
  extendingRentalId: null as number | null,
  /** Whose end the rider has seen, or which they have cancelled: a list that lags still names them. */
  letGo: [] as number[],
  letGoAt: 0,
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
