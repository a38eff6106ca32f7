/*
 * Draws the overlays that the present state and flags call for, and starts what has to run when
 * the map opens. The store and the flags yield a list of names, and each name is looked up in a
 * table of components. The phone's back key and the ride camera are tied to the same component, so
 * they work as long as it is mounted.
 */
import { type ComponentType, useEffect } from 'react';
import { StyleSheet, View } from 'react-native';
import { shallowEqual } from 'react-redux';
import { useDispatch, useSelector, useStore } from '@/core/store/hooks';
import { closeTheAppAlert } from '@/core/utils/closeApp';
import { isEmpty } from '@/core/utils/values';
import { launch } from '@/platform/launch';
import { ButtonRide } from '@/rental/components/ButtonRide';
import { ButtonTailbox } from '@/rental/components/ButtonTailbox';
import { ActiveBookingDialog } from '@/rental/sheets/ActiveBookingDialog';
import { CancelReservationModalsHandler } from '@/rental/sheets/CancelReservationModalsHandler';
import { ExtendReservationModal } from '@/rental/sheets/ExtendReservationModal';
import { ButtonToStartLocation, NavigateToStartModal } from '@/rental/sheets/NavigateToStart';
import { RentalTutorial } from '@/rental/sheets/RentalTutorial';
import { ReservationTimer } from '@/rental/sheets/ReservationTimer';
import { SharingModal } from '@/rental/sheets/SharingModal';
import { getCustomer } from '@/signin/store/actions';
import { isAuthorized } from '@/signin/store/selectors';
import { ButtonInsurance } from '../components/ButtonInsurance';
import { MapTabBar } from '../components/MapTabBar';
import { SideButtons } from '../components/SideButtons';
import { useMapScreen } from '../screens/MapScreenContext';
import {
  openSharingModal,
  selectSharingVehicle,
  startDispatchEveryMinutes,
} from '../store/actions';
import { selectAppMode, selectSelectedVehicle } from '../store/selectors';
import { ModeInfoDialog } from './ModeInfoDialog';
import { checkModeInfoDialog } from './modeInfo';
import { checkNewsletter, NewsletterDialog } from './NewsletterDialog';
import { RewardDialog } from './RewardDialog';
import { TermsDialog } from './TermsDialog';
import { listOverlays, type OverlayName } from './table';
import { useRideCamera } from './useRideCamera';

/**
 * The `Record` type makes a missing component a compile error, so a new overlay name needs an
 * entry here too.
 */
const components: Record<OverlayName, ComponentType> = {
  SideButtons,
  ButtonToStartLocation,
  ReservationTimer,
  ButtonRide,
  ButtonTailbox,
  ButtonInsurance,
  MapTabBar,
  ActiveBookingDialog,
  NavigateToStartModal,
  RewardDialog,
  SharingModal,
  RentalTutorial,
  ModeInfoDialog,
  NewsletterDialog,
  TermsDialog,
  ExtendReservationModal,
  CancelReservationModalsHandler,
};

/** The phone's back key: first it lets go of what the rider chose, then it asks whether to leave. */
function useHardwareBack(isFocused: () => boolean) {
  const dispatch = useDispatch();
  const store = useStore();
  const { getDeepLinkRef, clearDeepLinkRef } = useMapScreen();
  // What `onBack` returns becomes the effect's cleanup. `isFocused` should keep its identity
  // between renders, or the handler is registered anew each time.
  useEffect(
    () =>
      launch.onBack(() => {
        // The map stays mounted below other screens, which have a way back of their own.
        if (!isFocused()) return false;
        // The selection is read when the key is pressed, so the handler needn't be registered
        // again for each choice.
        if (isEmpty(selectSelectedVehicle(store.getState()))) {
          closeTheAppAlert();
          return true;
        }
        dispatch(selectSharingVehicle({}));
        dispatch(openSharingModal(false));
        // The link's `ref` goes with the choice, so that it isn't kept for a vehicle chosen later.
        if (getDeepLinkRef()) clearDeepLinkRef();
        return true;
      }),
    [isFocused, dispatch, store, getDeepLinkRef, clearDeepLinkRef],
  );
}

/** Lays over the map what the moment asks for; `table.ts` says what and when. */
export function MapDialogs({ isFocused }: { isFocused: () => boolean }) {
  const store = useStore();
  const { flags, setFlag } = useMapScreen();
  // `shallowEqual` compares the names one by one: a store change that leaves the same names in the
  // same order draws nothing anew.
  const overlays = useSelector((state) => listOverlays(state, flags), shallowEqual);
  useHardwareBack(isFocused);
  useRideCamera();

  // Reads the state once instead of subscribing, so signing in later doesn't run this again.
  useEffect(() => {
    const state = store.getState();
    if (isAuthorized(state)) store.dispatch(getCustomer());
    // Pollers belong to the app, not to this screen: another start replaces them.
    store.dispatch(startDispatchEveryMinutes());
    // `state` was taken before the dispatches above, so the check and the mode are those from when
    // the effect began.
    if (!state.map.isModeDialogChecked) checkModeInfoDialog(store, setFlag, selectAppMode(state));
    checkNewsletter(setFlag);
  }, [store, setFlag]);

  return (
    <View style={styles.layer}>
      {overlays.map((name) => {
        const Component = components[name];
        // The name as key keeps an overlay mounted, with its own state, while others before it
        // come or go. Later ones are drawn above earlier ones.
        return <Component key={name} />;
      })}
    </View>
  );
}

/**
 * With `box-none` the layer, which fills the screen, takes no touches itself: they reach the map
 * except where an overlay lies.
 */
const styles = StyleSheet.create({
  layer: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
});
