import type { Package } from '@/core/records/wallet';

export const initialState = () => ({
  getPackages: {
    packages: [] as Package[],
    errors: {} as unknown,
    inProgress: false,
    /** An answer has come, whatever it was. */
    packagesFetched: false,
  },
});

export type PackagesState = ReturnType<typeof initialState>;

export interface PackagesRoot {
  packages: PackagesState;
}
