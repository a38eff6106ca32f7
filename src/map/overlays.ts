import { FREE_FLOATING } from '@/core/constants';
import type { RootState } from '@/core/store/state';
import { isEmpty } from '@/core/utils/values';
import { ButtonInsurance } from './components/ButtonInsurance';
import { MapTabBar } from './components/MapTabBar';
import type { OverlayFlags } from './overlays/flags';
import { ModeInfoDialog } from './overlays/ModeInfoDialog';
import { NewsletterDialog } from './overlays/NewsletterDialog';
import { RewardDialog } from './overlays/RewardDialog';
import type { OverlayRows } from './overlays/rows';
import { TermsDialog } from './overlays/TermsDialog';
import { selectAppMode, selectSelectedVehicle } from './store/selectors';
import { selectIsRiding, selectReservedVehicle } from './view/selectors';

export const mapOverlays: OverlayRows = {
  ButtonInsurance: {
    component: ButtonInsurance,
    route: 'Insurance',
    stands: (state, flags) => isChoosing(state, flags) && !hasRequirements(state),
  },
  MapTabBar: {
    component: MapTabBar,
    route: 'Camera',
    stands: ({ auth }) => auth.settings.rental.qr,
  },
  RewardDialog: { component: RewardDialog, stands: (_state, flags) => flags.isRewardDialogOpen },
  ModeInfoDialog: {
    component: ModeInfoDialog,
    stands: (_state, flags) => !flags.isModeInfoDialogSeen,
  },
  NewsletterDialog: {
    component: NewsletterDialog,
    stands: ({ map }, flags) => !flags.isNewsletterAnswered && map.rental?.state === 'RESERVATION',
  },
  TermsDialog: { component: TermsDialog, stands: ({ map }) => map.isModalTermsAndCond },
};

/** The rider looks at a vehicle that they could take. */
function isChoosing(state: RootState, { isRewardDialogOpen }: OverlayFlags): boolean {
  return (
    !isEmpty(selectSelectedVehicle(state)) &&
    !isRewardDialogOpen &&
    !selectReservedVehicle(state) &&
    !selectIsRiding(state) &&
    selectAppMode(state) === FREE_FLOATING
  );
}

/** The vehicle's sheet lists what the rider still lacks. */
function hasRequirements({ auth, map }: RootState): boolean {
  const { categoryId } = map.selectedSharingVehicle;
  return (
    auth.settings.rental.displayRentalRequirements &&
    map.rentalRequirements.requirements.some(
      (entry) => entry.categoryId === categoryId && entry.requirementsArray.length > 0,
    )
  );
}
