import Animated from 'react-native-reanimated';
import { height } from '@/core/config';
import { selectRentalSettings } from '@/core/settings/selectors';
import { useDispatch, useSelector, useStore } from '@/core/store/hooks';
import type { RootState } from '@/core/store/state';
import { getDirectionAndDistance } from '@/core/utils/position';
import { SCAN_BUTTON_TOP, selectShowsScanButton } from '@/map/components/MapTabBar';
import { selectFloatingBottom } from '@/map/mapScreen/floatingBottom';
import { useMapScreen } from '@/map/mapScreen/MapScreenContext';
import {
  closeReservationExtensionModal,
  getActiveRental,
  getPricingInfo,
  openActiveBookingDialog,
  openReservationExtensionModal,
  openSharingModal,
  selectSharingVehicle,
} from '@/map/store/actions';
import { getTermsAndConditionsByVehicle } from '@/signin/store/actions';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { ButtonTimerReservation } from '../components/ButtonTimerReservation';
import { selectReservation } from '../store/selectors';
import { selectSheetHeight } from './offer';
import { useReservationCancel } from './useReservationCancel';

/** Above whatever sheet is open; else above the button that scans codes, or in its place. */
function selectBottom(state: RootState): number {
  const sheet = selectSheetHeight(state);
  if (sheet > 0) return sheet + 10;
  if (!selectRentalSettings(state).qr) return selectFloatingBottom(state);
  return selectShowsScanButton(state) ? SCAN_BUTTON_TOP + 10 : 0.085 * height;
}

/** The countdown of the held reservation, and what its buttons do. */
export function ReservationTimer() {
  const dispatch = useDispatch();
  const store = useStore();
  const { findCoordinates, getDeepLinkRef, clearDeepLinkRef, setFlag } = useMapScreen();
  const endTime = useSelector((state) => selectReservation(state)?.endTime);
  const bottom = useSelector(selectBottom) + useBottomInset();

  const askToCancel = useReservationCancel();
  const cancel = () => {
    const reservation = selectReservation(store.getState());
    if (reservation) askToCancel(reservation);
  };

  const showVehicle = () => {
    const vehicle = selectReservation(store.getState())?.vehicle;
    if (!vehicle) return;
    // Starting may ask to accept them, also after the app was opened anew.
    dispatch(getTermsAndConditionsByVehicle({ vehicleId: vehicle.id }));
    dispatch(selectSharingVehicle(vehicle));
    getDirectionAndDistance(vehicle);
    dispatch(openSharingModal(true));
    findCoordinates(false, false);
  };

  const giveUp = () => {
    dispatch(closeReservationExtensionModal());
    dispatch(selectSharingVehicle({}));
    dispatch(openSharingModal(false));
    dispatch(getActiveRental());
    dispatch(openActiveBookingDialog(false));
    setFlag('rentalTutorial', null);
    if (getDeepLinkRef()) clearDeepLinkRef();
  };

  const extend = () => {
    // The prices held may be those of a vehicle that the rider looked at since.
    dispatch(getPricingInfo());
    dispatch(openReservationExtensionModal());
  };

  return (
    <Animated.View style={[place, { bottom }]}>
      <ButtonTimerReservation
        reservationEndTime={endTime}
        whenTimePass={giveUp}
        onClickTimer={showVehicle}
        onCancel={cancel}
        openReservationExtensionModal={extend}
      />
    </Animated.View>
  );
}

const place = {
  position: 'absolute',
  alignSelf: 'center',
  transitionProperty: 'bottom',
  transitionDuration: '300ms',
} as const;
