import type { NavigationState, PartialState } from '@react-navigation/native';
import { put, select } from 'typed-redux-saga';
import { FIRST_SECTION, SECOND_SECTION_TYPE } from '@/core/constants';
import { NavigationService, navigationRef, untilMoved$ } from '@/core/navigation';
import type { RootState } from '@/core/store/state';
import { closeBookingDialog, type openBookingFlow, setBookingState } from '@/map/store/actions';
import { getTermsAndConditions } from '@/signin/store/actions';

/** All other screens of the flow lie above one of these. */
const FIRST_SCREENS = ['BookingStack', 'ChooseVehicleType'];

const holdsFlow = (state?: NavigationState | PartialState<NavigationState>): boolean =>
  state?.routes.some((route) => FIRST_SCREENS.includes(route.name) || holdsFlow(route.state)) ??
  false;

const isFlowInStack = () => navigationRef.isReady() && holdsFlow(navigationRef.getRootState());

/** Opens the flow's first screen, and ends the flow when its screens are gone. */
export function* openBookingFlow$({ payload }: ReturnType<typeof openBookingFlow>) {
  // A link may have opened its screen over those of an earlier flow, which still hold the earlier choices.
  if (isFlowInStack()) NavigationService.navigate('Map');
  const isChoice = payload.section === SECOND_SECTION_TYPE;
  NavigationService.navigate(isChoice ? 'ChooseVehicleType' : 'BookingStack');
  // The rider may have to accept the station's terms.
  if (payload.station.id) yield* put(getTermsAndConditions({ branchId: payload.station.id }));

  yield* untilMoved$(() => navigationRef.isReady() && !isFlowInStack());
  if (yield* select(({ map }: RootState) => map.openBookingDialog)) {
    yield* put(closeBookingDialog());
    yield* put(setBookingState(FIRST_SECTION));
  }
}
