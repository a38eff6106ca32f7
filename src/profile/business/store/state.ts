import type { BusinessGroup } from '@/core/records/business';
import type { BusinessLists } from './actions';

export const idle = () => ({ inProgress: false, errors: {} as unknown });

const noLists = (): BusinessLists => ({ businesses: [], memberships: [], requests: [] });

export const initialState = () => ({
  getAllBusinesses: { ...idle(), ...noLists() },
  createBusiness: { ...idle(), business: {} as Partial<BusinessGroup> },
  joinBusiness: idle(),
  deleteBusiness: idle(),
  /** A list that was on its way meanwhile still calls these open. */
  answeredRequestIds: [] as number[],
});

export type BusinessState = ReturnType<typeof initialState>;

declare module '@/core/store/state' {
  interface RootState {
    business: BusinessState;
  }
}
