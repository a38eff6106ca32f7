import type { RentalTutorialData } from '@/tutorials/selection';

/** What is open over the map and concerns nobody beyond this screen. */
export const initialFlags = () => ({
  isRewardDialogOpen: false,
  /** False once storage has said that the rider never read about booking at stations. */
  isModeInfoDialogSeen: true,
  /** False once storage has said that nobody on this device was asked about the newsletter. */
  isNewsletterAnswered: true,
  /** The rider is being asked about the reservation that they want to cancel. */
  cancelling: null as { rentalId: number; skipsReasons: boolean } | null,
  isNavigateToStartOpen: false,
  /** A booking has been opened at the rider's own pin: the pin no longer moves the camera. */
  customLocationFirstTime: false,
  /** The list of several rentals, by what its cards do. */
  rentalsList: null as 'parking' | 'checkOut' | null,
  isFilterOpened: false,
  /** Slides, and the step of the ride that waits for the last one. */
  rentalTutorial: null as RentalTutorialData | null,
});

export type OverlayFlags = ReturnType<typeof initialFlags>;
