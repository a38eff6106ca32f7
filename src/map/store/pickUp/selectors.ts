import type { RootState } from '@/core/store/state';

export const selectActiveBooking = (state: RootState) => state.map.activeBooking;
/** A dock's or a charger's sheet may lie on that of a pick-up: the highest counts. */
export const selectStationSheetHeight = ({ map }: RootState) =>
  Math.max(0, ...Object.values(map.stationSheets));
