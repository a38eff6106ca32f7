import type { BusinessGroup } from '@/core/records/business';
import { idle } from '@/core/store/operation';
import type { BusinessLists } from './actions';

const noLists = (): BusinessLists => ({ businesses: [], memberships: [], requests: [] });

export const initialState = () => ({
  /** The lists are empty until `isKnown`. */
  getAllBusinesses: { ...idle(), ...noLists(), isKnown: false },
  createBusiness: { ...idle(), business: {} as Partial<BusinessGroup> },
  joinBusiness: idle(),
  deleteBusiness: idle(),
  /** The owner is adding the group's first payment source, and a link may bring them back. */
  awaitsFirstSource: false,
});

type BusinessState = ReturnType<typeof initialState>;

declare module '@/core/store/state' {
  interface RootState {
    business: BusinessState;
  }
}
