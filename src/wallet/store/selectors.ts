import type { PackagesRoot } from './state';

export const selectPackages = (state: PackagesRoot) => state.packages.getPackages.packages;
