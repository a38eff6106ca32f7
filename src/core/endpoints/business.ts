import { network } from '../client/network';
import type {
  BusinessGroup,
  BusinessGroupDraft,
  BusinessGroupRequest,
  BusinessMembership,
} from '../records/business';
import type { VerificationInitResponse } from '../records/customer';
import { path } from './path';

interface OfGroup {
  id: number;
}

interface WithCode {
  code: string;
}

// Groups that the rider owns

export const createBusinessAccountApi = (group: BusinessGroupDraft) =>
  network.post<BusinessGroup>('/groups-management', group);

export const getBusinessAccountsApi = () => network.get<BusinessGroup[]>('/groups-management');

export const deleteBusinessAccountApi = async ({ id }: OfGroup) =>
  network.delete(path`/groups-management/${id}`);

export const getBusinessGroupRequestsApi = async ({ id }: OfGroup) =>
  network.get<BusinessGroupRequest[]>(path`/groups-management/${id}/requests`);

/** The ids may come from a link. */
export const updateBusinessRequestStateApi = async ({
  groupId,
  requestId,
  state,
}: {
  groupId: number | string;
  requestId: number | string;
  state: 'APPROVED' | 'REJECTED';
}) => network.patch(path`/groups-management/${groupId}/requests/${requestId}`, { state });

// Groups that the rider belongs to

export const getBusinessMembershipsApi = () => network.get<BusinessMembership[]>('/groups');

export const getBusinessRequestsApi = () => network.get<BusinessGroupRequest[]>('/groups/requests');

export const joinBusinessApi = async ({ code }: WithCode) =>
  network.post(path`/groups/${code}/join`);

export const leaveBusinessApi = async ({ code }: WithCode) =>
  network.post(path`/groups/${code}/leave`);

// Verification

export const initializeVerificationApi = (request: {
  supportedTypes: VerificationInitResponse['type'][];
  data: Record<string, never>;
}) => network.post<VerificationInitResponse>('/verification/init', request);
