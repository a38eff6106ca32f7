import type { RentalTutorialData } from '@/tutorials/selection';

/** What is open over the map, where only this screen has to know. */
export const initialFlags = () => ({
  isRewardDialogOpen: false,
  /** False when storage has no note that the rider has read about booking at stations. */
  isModeInfoDialogSeen: true,
  /** False when storage has no note that somebody was asked about the newsletter. */
  isNewsletterAnswered: true,
  /** The reservation that the rider is about to cancel. */
  cancelling: null as { rentalId: number; skipsReasons: boolean } | null,
  isNavigateToStartOpen: false,
  /** A booking was opened at the rider's own pin: the pin no longer moves the camera. */
  customLocationFirstTime: false,
  /** The list of several rentals, by the action of its cards. */
  rentalsList: null as 'parking' | 'checkOut' | null,
  isFilterOpened: false,
  /** A tutorial's slides, and the step of the ride that follows the last one. */
  rentalTutorial: null as RentalTutorialData | null,
});

export type OverlayFlags = ReturnType<typeof initialFlags>;
