/** A group that the rider owns. */
export interface BusinessGroup {
  id: number;
  name: string;
  /** Others join with it. */
  code: string;
  email: string;
  /** The owner's business rides, too, show what the rider still lacks. */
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
