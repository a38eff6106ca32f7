import type { RentalTutorialData } from '@/tutorials/selection';

/** What is open over the map and concerns only this screen. */
export const initialFlags = () => ({
  isRewardDialogOpen: false,
  /** False once storage has shown that booking at stations has not been explained on this device yet. */
  isModeInfoDialogSeen: true,
  /** False once storage has shown that nobody has been asked about the newsletter on this device yet. */
  isNewsletterAnswered: true,
  /** The reservation that the rider is about to cancel. */
  cancelling: null as { rentalId: number; skipsReasons: boolean } | null,
  isNavigateToStartOpen: false,
  /** The rider has begun a booking at their own pin. From then on the pin no longer moves the camera. */
  customLocationFirstTime: false,
  /** The open list of several rentals, named after what its cards do. */
  rentalsList: null as 'parking' | 'checkOut' | null,
  isFilterOpened: false,
  /** A tutorial's slides, and the step of the ride that follows them. */
  rentalTutorial: null as RentalTutorialData | null,
});

export type OverlayFlags = ReturnType<typeof initialFlags>;
