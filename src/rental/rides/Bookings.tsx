/*
 * Shows one of four lists, picked by `tab`, which starts from the route params and later follows
 * links, the filter sheet and newly saved bookings. `useLists` empties the paged lists and
 * requests the records on mounting; until rentals and bookings have arrived, a waiting view stands
 * in for the list and the result sheets. A list reports a cancellation to `cancelBooking`, which
 * remembers the booking and dispatches the request. `ResultSheets` then gets that booking and can
 * send it through the same function again.
 */
import { useLayoutEffect, useState } from 'react';
import { View } from 'react-native';
import { BookingAnalyticsEvents, sendBookingAnalytics } from '@/booking/analytics';
import type { SavedBooking } from '@/booking/sheets/BookingResultModal';
import * as actions from '@/booking/store/actions';
import { NavigationService, type ScreenProps, useLink } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { Booking } from '@/core/records/booking';
import { useDispatch, useSelector } from '@/core/store/hooks';
import type { RootState } from '@/core/store/state';
import { strings } from '@/core/texts/strings';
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
          /** The list that opens first; by default the past rides. */
          hasActiveRide?: boolean;
          hasActiveBookings?: boolean;
          /** The booking that was just made or changed. */
          successBookingModal?: SavedBooking;
        }
      | undefined;
  }
}

/**
 * Rentals count as loading only while none are there, so fetching a further page leaves the list
 * in place. A running cancellation counts too and takes the list off the screen; loading the
 * cancelled bookings does not.
 */
const selectIsLoading = ({ bookings }: RootState) =>
  (bookings.getRentals.inProgress && bookings.getRentals.rentals.length === 0) ||
  bookings.getBookings.inProgressBookings ||
  bookings.cancelBooking.inProgressCancelBooking;

/** The rider's rides and bookings, in four lists. */
export function Bookings({ navigation, route }: ScreenProps<'Bookings'>) {
  const dispatch = useDispatch();
  const { hasActiveRide, hasActiveBookings, successBookingModal: saved } = route.params ?? {};
  // If both flags are set, the active ride wins. `useState` reads this on the first render only;
  // later params reach `tab` through the effect below.
  const first = hasActiveRide ? ACTIVE_RIDE : hasActiveBookings ? UPCOMING_RIDES : PAST_RIDES;
  const [tab, setTab] = useState<Tab>(first);
  const [isChoosing, setIsChoosing] = useState(false);
  const [cancelled, setCancelled] = useState<Booking>();
  const isLoading = useSelector(selectIsLoading);
  useLists();
  useHardwareBack(() => NavigationService.navigate('Map'));
  useLink('Bookings', ({ rideType }) => {
    // A link with an unknown ride type leaves the current list open.
    if (isValidFilter(rideType)) setTab(rideType);
  });

  // The rider may be looking at another list when the booking is made.
  useLayoutEffect(() => {
    // Closing the sheet clears `saved`, which runs this again without effect, so the rider stays
    // on the list they are on.
    if (saved) setTab(first);
  }, [saved, first]);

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
    // Kept as a whole record outside the lists, which unmount while the request runs, so that a
    // refused cancellation can be repeated. No question is asked here: the rider must have agreed
    // before this is called.
    setCancelled(booking);
    dispatch(actions.cancelBooking({ bookingId: booking.id }));
    sendBookingAnalytics(BookingAnalyticsEvents.BookingCancelled);
  }

  // The four elements are built on each render, but just the one picked by `tab` is mounted, so
  // switching lists unmounts the former one.
  const lists = {
    [ACTIVE_RIDE]: <BookingsViewList onCancel={cancelBooking} />,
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
          isEdit={tab === ACTIVE_RIDE}
          onSavedClose={() => navigation.setParams({ successBookingModal: undefined })}
          cancelled={cancelled}
          onCancelAgain={cancelBooking}
        />
      )}
    </View>
  );
}

/** Loads the lists. It begins before the first frame, which would otherwise show an empty list. */
function useLists() {
  const dispatch = useDispatch();
  useLayoutEffect(() => {
    const clear = () => {
      dispatch(actions.clearRentalHistory());
      dispatch(actions.clearCanceledBookings());
    };
    // A cancellation on the map may have loaded the first page of cancelled bookings.
    clear();
    dispatch(actions.getRentalHistory({ page: 0 }));
    dispatch(actions.getCanceledBookings({ page: 0 }));
    dispatch(actions.getBookings());
    // Leaving clears the pages again and drops the error of a refused cancellation, so that the
    // next visit doesn't begin with it.
    return () => {
      clear();
      dispatch(actions.clearCancelBookingErrors());
    };
  }, [dispatch]);
}
