export interface InfoDialog {
  isVisible: boolean;
  /** A kind of zone; empty when closed. */
  type: string;
  discount?: number;
  value?: number;
  description?: string | null;
}

/** A link of the partner platform, kept until the rider has signed in. */
export interface TavikLink {
  token: string | null;
  vehicleId: string | null;
}

export const dialogsState = () => ({
  isModalTermsAndCond: false,
  mapTabVisible: true,
  deleteAccountDialog: false,
  infoDialog: { isVisible: false, type: '', discount: 0, description: null } as InfoDialog,
  isModeDialogChecked: false,
  tavikDeeplinkData: { token: null, vehicleId: null } as TavikLink,
  isTavikInProgress: false,
});
