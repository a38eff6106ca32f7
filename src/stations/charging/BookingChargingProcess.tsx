/*
 * Shows one of two notices, chosen by the route's `state`. The start page leads to the slides,
 * whose last one opens the finish page, and the button there ends the rental. No store keeps the
 * progress: `rentalId` is handed from page to page in the route's params, and each step has to
 * pass it on.
 */
import { BOOKING_CHARGING_PROCESS_STATES } from '@/core/constants';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { selectRentalSettings } from '@/core/settings/selectors';
import { useStore } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getEndRentalRequirements } from '@/map/store/actions';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { pageHeader } from '@/ui/components/pageHeader';
import { Notice, NoticeScreen } from '../components/Notice';

declare module '@/core/navigation/params' {
  interface RouteParams {
    /**
     * A state other than the finish one shows the start page, as the component tests only for
     * `FINISH`.
     */
    BookingChargingProcess: { state: 'start' | 'finish'; rentalId: number };
  }
}

type Props = ScreenProps<'BookingChargingProcess'>;

const { FINISH } = BOOKING_CHARGING_PROCESS_STATES;
const showSlides = ({ rentalId }: Props['route']['params']) =>
  NavigationService.navigate('BookingChargingScreens', { rentalId });

/**
 * Only the finish page gets its own way back, to the slides. The start page passes undefined and
 * leaves just the closing action.
 */
export const bookingChargingProcessNavigationOptions = ({ navigation, route }: Props) =>
  pageHeader({
    onBack: route.params.state === FINISH ? () => showSlides(route.params) : undefined,
    onClose: () => navigation.goBack(),
  });

/** The first and last page for ending a ride whose vehicle has to be plugged in. */
export function BookingChargingProcess({ route: { params } }: Props) {
  const { rentalId } = params;
  const store = useStore();

  function endRental() {
    // The map is opened before the action goes out, so the requirements for the end are handled
    // with this page already left.
    NavigationService.navigate('Map');
    // Read at the press and not through a selector hook: the setting is the current one, and a
    // change of it doesn't render the page again.
    const { takePhotoAfterRental } = selectRentalSettings(store.getState());
    store.dispatch(getEndRentalRequirements({ rentalId, takePhotoAfterRental }));
  }

  if (params.state === FINISH) {
    const end = strings('Bookings.chargingProcess.endRental');
    return (
      <NoticeScreen footer={<ButtonSubmit guarded text={end} call={endRental} />}>
        <Notice
          icon="check"
          iconColor={Colors.colors.SUCCESS}
          title="Bookings.chargingProcess.finishScreen.title"
          text="Bookings.chargingProcess.finishScreen.description"
        />
      </NoticeScreen>
    );
  }
  const start = strings('Bookings.chargingProcess.start');
  return (
    <NoticeScreen footer={<ButtonSubmit text={start} call={() => showSlides(params)} />}>
      <Notice
        icon="phone-charger"
        title="Bookings.chargingProcess.initialScreen.title"
        text="Bookings.chargingProcess.initialScreen.description"
      />
    </NoticeScreen>
  );
}
