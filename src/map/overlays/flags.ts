/** What is open over the map and concerns nobody beyond this screen. */
export const initialFlags = () => ({
  isRewardDialogOpen: false,
  /** False once storage has said that the rider never read about booking at stations. */
  isModeInfoDialogSeen: true,
});

export type OverlayFlags = ReturnType<typeof initialFlags>;
