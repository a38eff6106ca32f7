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

declare module '@/core/store/state' {
  interface RootState {
    packages: PackagesState;
  }
}
