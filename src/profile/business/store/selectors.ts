import { REQUESTED } from '@/core/constants';
import type { RootState } from '@/core/store/state';

const listsOf = (state: RootState) => state.business.getAllBusinesses;

/** The group that the rider owns; only the first counts. */
export const selectBusiness = (state: RootState) => listsOf(state).businesses[0];

/** The group that the rider belongs to; only the first counts. */
export const selectBusinessMembership = (state: RootState) => listsOf(state).memberships[0];

export const selectBusinessMemberships = (state: RootState) => listsOf(state).memberships;

/** The rider's wish to join that its owner has not answered yet. */
export const selectBusinessRequest = (state: RootState) =>
  listsOf(state).requests.find((request) => request.state === REQUESTED);

export const selectOwnRequests = (state: RootState) => listsOf(state).requests;

/** The code of the group that pays for the rider's business rides. */
export const selectBusinessCode = (state: RootState) =>
  (selectBusinessMembership(state) ?? selectBusiness(state))?.code;

export const selectIsCreatingBusiness = (state: RootState) =>
  state.business.createBusiness.inProgress;

export const selectIsJoiningBusiness = (state: RootState) => state.business.joinBusiness.inProgress;

export const selectAwaitsFirstSource = (state: RootState) => state.business.awaitsFirstSource;

export const selectIsRequestAnswered = (state: RootState, requestId: number) =>
  state.business.answeredRequestIds.includes(requestId);
