import type { RootState } from '@/core/store/state';

export const selectActiveBooking = (state: RootState) => state.map.activeBooking;

/** A dock's or charger's sheet may lie over that of a pick-up: the highest counts. */
export const selectStationSheetHeight = ({ map }: RootState) =>
  Math.max(0, ...Object.values(map.stationSheets));
