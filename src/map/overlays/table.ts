import { FREE_FLOATING } from '@/core/constants';
import { isRegistered } from '@/core/navigation';
import type { RootState } from '@/core/store/state';
import { isEmpty } from '@/core/utils/values';
import * as rental from '@/rental/sheets/stands';
import { selectAppMode, selectSelectedVehicle } from '../store/selectors';
import { selectIsRiding, selectReservedVehicle } from '../view/selectors';
import type { OverlayFlags } from './flags';

/*
 * Everything that can lie over the map, and when. To add an overlay:
 *
 * 1. Write a component without properties. It reads the store with selectors; `useMapScreen()`
 *    gives it the screen's operations (`moveToLocation`, `findCoordinates`, `showTutorial`,
 *    `getDeepLinkRef` …). A sheet beside which the map stays in use takes `coverScreen={false}`.
 * 2. Give it a row here; later rows lie above earlier ones. Sheets share the bottom edge, so their
 *    conditions must exclude one another: add a case to `table.test.ts`.
 * 3. Name its component in `MapDialogs.tsx`: the type check asks for it.
 * 4. What is open but belongs in no slice is a flag (`flags.ts`), set by `setFlag`.
 *
 * A component is mounted only while its row stands. One that has to slide out needs a condition
 * that outlasts its being open. Small things above a sheet take their place from
 * `selectFloatingBottom`.
 */

interface OverlayRow {
  name: string;
  /** Always, when missing. */
  stands?(state: RootState, flags: OverlayFlags): boolean;
  /** The screen that it leads to: without it there is no overlay. */
  route?: string;
}

const rows = [
  { name: 'SideButtons' },
  { name: 'ButtonToStartLocation', stands: rental.showsButtonToStartLocation },
  { name: 'ReservationTimer', stands: rental.showsReservationTimer },
  { name: 'ButtonRide', stands: rental.showsButtonRide },
  { name: 'ButtonTailbox', stands: rental.showsButtonTailbox },
  {
    name: 'ButtonInsurance',
    route: 'Insurance',
    stands: (state, flags) => isChoosing(state, flags) && !hasRequirements(state),
  },
  { name: 'MapTabBar', route: 'Camera', stands: ({ auth }) => auth.settings.rental.qr },
  { name: 'ActiveBookingDialog', stands: rental.showsActiveBookingDialog },
  { name: 'NavigateToStartModal', stands: (_state, flags) => flags.isNavigateToStartOpen },
  { name: 'RewardDialog', stands: (_state, flags) => flags.isRewardDialogOpen },
  { name: 'SharingModal', stands: rental.showsSharingModal },
  { name: 'RentalTutorial', stands: (_state, flags) => flags.rentalTutorial !== null },
  { name: 'ModeInfoDialog', stands: (_state, flags) => !flags.isModeInfoDialogSeen },
  {
    name: 'NewsletterDialog',
    stands: ({ map }, flags) => !flags.isNewsletterAnswered && map.rental?.state === 'RESERVATION',
  },
  { name: 'TermsDialog', stands: ({ map }) => map.isModalTermsAndCond },
  { name: 'ExtendReservationModal', stands: rental.showsExtendReservationModal },
  { name: 'CancelReservationModalsHandler', stands: (_state, flags) => flags.cancelling !== null },
] as const satisfies OverlayRow[];

export type OverlayName = (typeof rows)[number]['name'];

/** What lies over the map now, the lowest first. */
export const listOverlays = (state: RootState, flags: OverlayFlags): OverlayName[] =>
  (rows as readonly (OverlayRow & { name: OverlayName })[])
    .filter(
      ({ route, stands }) =>
        (route === undefined || isRegistered(route)) && (stands?.(state, flags) ?? true),
    )
    .map(({ name }) => name);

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
