/** A group that the rider owns. */
export interface BusinessGroup {
  id: number;
  name: string;
  /** With this code, others ask to join the group. */
  code: string;
  email: string;
  /** Whether the owner also sees for business rides which requirements they don't meet yet. */
  checkRentalRequirements?: boolean;
}

export type BusinessGroupDraft = Pick<BusinessGroup, 'email'>;

/** A group that the rider belongs to. */
export interface BusinessMembership {
  code: string;
  name: string;
  /** "APPROVED" once the owner has agreed. */
  approvalState: string;
}

export interface BusinessGroupRequest {
  id: number;
  state: 'REQUESTED' | 'APPROVED' | 'REJECTED';
  guser?: { email: string };
}
