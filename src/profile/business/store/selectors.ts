import { APPROVED, REQUESTED } from '@/core/constants';
import { selectSettings } from '@/core/settings/selectors';
import type { RootState } from '@/core/store/state';
import { isAuthorized } from '@/signin/store/selectors';

const listsOf = (state: RootState) => state.business.getAllBusinesses;

/** The rider's own group. The app uses only the first one. */
export const selectBusiness = (state: RootState) => listsOf(state).businesses[0];

/** The groups that the rider has joined. */
export const selectMemberships = (state: RootState) => listsOf(state).memberships;

/** The rider's request to join a group whose owner has not answered yet. */
export const selectBusinessRequest = (state: RootState) =>
  listsOf(state).requests.find((request) => request.state === REQUESTED);

export const selectOwnRequests = (state: RootState) => listsOf(state).requests;

/** The group that the rider belongs to. It alone is offered for bookings. */
export const selectJoinedBusiness = (state: RootState) =>
  selectMemberships(state).find(({ approvalState = APPROVED }) => approvalState === APPROVED);

/** The group that pays for business rides: the one that the rider has joined, or else their own. */
export const selectPayingBusiness = (state: RootState) =>
  selectJoinedBusiness(state) ?? selectBusiness(state);

/** The group on the wallet's card: the one that pays, or else one that has not admitted the rider yet. */
export const selectShownBusiness = (state: RootState) =>
  selectPayingBusiness(state) ?? selectMemberships(state)[0];

export const selectBusinessCode = (state: RootState) => selectPayingBusiness(state)?.code;

/** The rider's groups have not loaded yet, so one of them may pay. */
export const selectIsPayerUnknown = (state: RootState) =>
  isAuthorized(state) && selectSettings(state).businessAccounts.active && !listsOf(state).isKnown;

export const selectIsCreatingBusiness = (state: RootState) =>
  state.business.createBusiness.inProgress;

export const selectIsJoiningBusiness = (state: RootState) => state.business.joinBusiness.inProgress;

export const selectAwaitsFirstSource = (state: RootState) => state.business.awaitsFirstSource;
