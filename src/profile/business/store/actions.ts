import { createAction } from '@reduxjs/toolkit';
import type {
  BusinessGroup,
  BusinessGroupDraft,
  BusinessGroupRequest,
  BusinessMembership,
} from '@/core/records/business';
import { createRemoteActions } from '@/core/store/actions';

export interface BusinessLists {
  /** The rider's own groups. */
  businesses: BusinessGroup[];
  memberships: BusinessMembership[];
  /** Groups that the rider has asked to join. */
  requests: BusinessGroupRequest[];
}

export const [getAllBusinesses, getAllBusinessesSuccess, getAllBusinessesFail] =
  createRemoteActions<void, BusinessLists>('[BUSINESS] get all businesses');

export const [createBusiness, createBusinessSuccess, createBusinessFail] = createRemoteActions<
  BusinessGroupDraft,
  BusinessGroup
>('[BUSINESS] create business');

/** Forgets all groups on the device. Sends nothing. */
export const [cancelBusiness, cancelBusinessSuccess, cancelBusinessFail] = createRemoteActions<
  void,
  void
>('[BUSINESS] cancel business');

export const [joinBusiness, joinBusinessSuccess, joinBusinessFail] = createRemoteActions<
  { code: string; navigateToWallet(): void },
  void
>('[BUSINESS] join business');

/** `showAlert`: this comes from a link, so the rider is asked before and told afterwards. */
export const leaveBusiness = createAction<{ code: string; showAlert?: boolean }>(
  '[BUSINESS] leave business',
);
export const leaveBusinessFail = createAction<unknown>('[BUSINESS] leave business fail');
export const removeMembership = createAction<{ code: string }>('[BUSINESS] remove membership');

export const deleteBusiness = createAction<{ id: number }>('[BUSINESS] delete business');
export const deleteBusinessFail = createAction<unknown>('[BUSINESS] delete business fail');
export const removeBusiness = createAction<{ id: number }>('[BUSINESS] remove business');

export const setAwaitsFirstSource = createAction<boolean>('[BUSINESS] set awaits first source');

export const scheduleGetBusinessRequests = createAction('GET_BUSINESS_REQUESTS_EVERY_30_SEC');

export type Decision = 'APPROVED' | 'REJECTED';

/** From a link in the owner's mail. The link's `state` doesn't decide: the owner is asked first. */
export const updateBusinessRequestState = createAction<{
  groupId: number;
  requestId: number;
  state: Decision;
}>('UPDATE_BUSINESS_REQUEST_STATE');
export const updateBusinessRequestStateFail = createAction<unknown>(
  'UPDATE_BUSINESS_REQUEST_STATE FAIL',
);

/** Asks the owner whether a rider may join, and sends the answer. */
export const askAboutRequest = createAction<{
  group: BusinessGroup;
  request: BusinessGroupRequest;
}>('[BUSINESS] ask about request');
export const setRequestAnswered = createAction<{ requestId: number; state: Decision }>(
  '[BUSINESS] set request answered',
);
