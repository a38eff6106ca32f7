import type { RootState } from '@/core/store/state';

export const selectPackages = (state: RootState) => state.packages.getPackages.packages;
