/*
 * Reads the list of radars from the last successful load, which is empty until there has been one.
 */
import type { RootState } from '@/core/store/state';

export const selectActiveRadar = (state: RootState) => state.map.getActiveRadar.radar;
