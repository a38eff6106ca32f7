import { useLayoutEffect, useState } from 'react';
import { View } from 'react-native';
import { BookingAnalyticsEvents, sendBookingAnalytics } from '@/booking/analytics';
import type { SavedBooking } from '@/booking/sheets/BookingResultModal';
import * as actions from '@/booking/store/actions';
import { selectUpcomingBookings } from '@/booking/store/selectors';
import { NavigationService, type ScreenProps, useLink } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { Booking } from '@/core/records/booking';
import { useDispatch, useSelector, useStore } from '@/core/store/hooks';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/texts/strings';
import { selectRide } from '@/map/store/selectors';
import { HeaderButton } from '@/ui/components/HeaderButtons';
import { pageHeader } from '@/ui/components/pageHeader';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { Icon } from '@/ui/icons/Icon';
import { ink } from '@/ui/theme/ink';
import { pageStyles } from '@/ui/theme/pageStyles';
import { BookingsFilterModal, titleOf } from './BookingsFilterModal';
import {
  BookingsViewList,
  CanceledRides,
  PastRides,
  UpcomingRides,
  WaitingForRides,
} from './lists';
import { ResultSheets } from './ResultSheets';
import {
  ACTIVE_RIDE,
  CANCELED_RIDES,
  isValidFilter,
  PAST_RIDES,
  type Tab,
  UPCOMING_RIDES,
} from './tabs';

declare module '@/core/navigation/params' {
  interface RouteParams {
    Bookings:
      | {
          /** Which list shows first; without either, the past rides, or the running one if it was booked. */
          hasActiveRide?: boolean;
          hasActiveBookings?: boolean;
          /** The booking that has just been made or changed. */
          successBookingModal?: SavedBooking;
        }
      | undefined;
  }
}

/**
 * What is known stays in its place while it is asked for anew: the rider may be pressing on it. Nobody who is about
 * to pick a vehicle up waits for their past rides; those do wait for the bookings, which may come in front.
 */
function selectIsLoading({ bookings }: RootState, tab: Tab) {
  const { getRentals: past, getBookings: coming, cancelBooking } = bookings;
  const isPast = tab === PAST_RIDES;
  return (
    (isPast && past.inProgress && past.rentals.length === 0) ||
    ((isPast || tab === UPCOMING_RIDES) &&
      coming.inProgressBookings &&
      coming.bookings.length === 0) ||
    cancelBooking.inProgressCancelBooking
  );
}

function openingTab(
  state: RootState,
  { params }: ScreenProps<'Bookings'>['route'],
  isRiding: boolean,
): Tab {
  const { hasActiveRide, hasActiveBookings } = params ?? {};
  if (hasActiveRide) return ACTIVE_RIDE;
  if (hasActiveBookings) return UPCOMING_RIDES;
  // Whoever rides a booked vehicle may want a later end.
  if (isRiding) return ACTIVE_RIDE;
  // The menu has not heard of a booking that was still on its way when the app was closed.
  const isNews = hasActiveBookings === false && selectUpcomingBookings(state).length > 0;
  return isNews ? UPCOMING_RIDES : PAST_RIDES;
}

/** The rider's rides and bookings, one list at a time. */
export function Bookings({ navigation, route }: ScreenProps<'Bookings'>) {
  const dispatch = useDispatch();
  const store = useStore();
  const [chosen, setTab] = useState<Tab>();
  // As it was at first: the past rides that were fetched then lack one that ends meanwhile.
  const [isRiding] = useState(() => Boolean(selectRide(store.getState())?.bookingId));
  const opening = useSelector((state) => openingTab(state, route, isRiding));
  const tab = chosen ?? opening;
  const [isChoosing, setIsChoosing] = useState(false);
  const [cancelled, setCancelled] = useState<Booking[]>([]);
  const isLoading = useSelector((state) => selectIsLoading(state, tab));
  useLists();
  useHardwareBack(() => NavigationService.navigate('Map'));
  useLink('Bookings', ({ rideType }) => {
    if (isValidFilter(rideType)) setTab(rideType);
  });

  useLayoutEffect(() => {
    navigation.setOptions({
      ...pageHeader({ heading: titleOf(tab), onClose: navigation.goBack }),
      headerLeft: () => (
        <HeaderButton
          accessibilityLabel={strings('Stations.chooseList')}
          onPress={() => setIsChoosing(true)}
        >
          <Icon name="sliders" size={30} color={ink(Colors.colors)} />
        </HeaderButton>
      ),
    });
  }, [navigation, tab]);

  function cancelBooking(booking: Booking) {
    setCancelled((earlier) => [...earlier, booking]);
    dispatch(actions.cancelBooking({ bookingId: booking.id }));
    sendBookingAnalytics(BookingAnalyticsEvents.BookingCancelled);
  }

  const saved = route.params?.successBookingModal;
  const lists = {
    [ACTIVE_RIDE]: <BookingsViewList onCancel={cancelBooking} saved={saved} />,
    [PAST_RIDES]: <PastRides />,
    [UPCOMING_RIDES]: <UpcomingRides onCancel={cancelBooking} />,
    [CANCELED_RIDES]: <CanceledRides />,
  };
  return (
    <View style={pageStyles(Colors.colors).screen}>
      {isLoading ? <WaitingForRides /> : lists[tab]}
      <BookingsFilterModal
        isOpen={isChoosing}
        selectedFilter={tab}
        selectFilter={(chosen) => {
          setTab(chosen);
          setIsChoosing(false);
        }}
        onClosed={() => setIsChoosing(false)}
      />
      {!isLoading && (
        <ResultSheets
          saved={saved}
          onSavedClose={() => navigation.setParams({ successBookingModal: undefined })}
          cancelled={cancelled}
          onCancelAgain={cancelBooking}
        />
      )}
    </View>
  );
}

/** Before the first frame, which would say that there are no rides. */
function useLists() {
  const dispatch = useDispatch();
  useLayoutEffect(() => {
    const clear = () => {
      dispatch(actions.clearRentalHistory());
      dispatch(actions.clearCanceledBookings());
    };
    // A cancellation on the map has left its first page behind.
    clear();
    dispatch(actions.getRentalHistory({ page: 0 }));
    dispatch(actions.getCanceledBookings({ page: 0 }));
    dispatch(actions.getBookings());
    return () => {
      clear();
      dispatch(actions.clearCancelBookingErrors());
    };
  }, [dispatch]);
}
