/*
 * Fetches and shows rides by their state. Past, upcoming and cancelled rides come from the store,
 * and dispatched actions load or retry them; running rides are fetched straight into component
 * state. A component settles failure before it hands its rows on, since an empty array further
 * down reads as "nothing there". Bookings go through `BookingsList`, past rentals directly into
 * `PagedList`.
 */
import { useEffect, useState } from 'react';
import { getBookings, getCanceledBookings, getRentalHistory } from '@/booking/store/actions';
import { RIDES_A_PAGE } from '@/booking/store/state';
import { listOf } from '@/core/client/answers';
import { ACTIVE } from '@/core/constants';
import { getBookingsViewByState } from '@/core/endpoints/bookings';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { Booking } from '@/core/records/booking';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { hasFailed } from '@/core/store/operation';
import { tellFailure } from '@/core/store/requests';
import { strings } from '@/core/texts/strings';
import { selectDueBooking } from '@/map/store/selectors';
import { Empty, LoadFailed, Waiting } from '@/ui/components/LoadStates';
import { PressArea } from '@/ui/components/PressArea';
import { ink } from '@/ui/theme/ink';
import { ListItemBookings } from './ListItemBookings';
import { ListItemRentals } from './ListItemRentals';
import { PagedList, type Paging } from './PagedList';

/* The four lists of the screen "Bookings". A list that could not be loaded is never shown as empty. */

/** As many as `getCanceledBookingVehicleApi` asks for. */
const BOOKINGS_A_PAGE = 10;

/**
 * A function rather than a ready element, so that the colour is read at each render.
 */
export const WaitingForRides = () => <Waiting size={40} color={ink(Colors.colors)} />;

/** `text` is a text key. */
const BookingsEmptyList = ({ text }: { text: string }) => (
  <Empty icon="route" iconColor={ink(Colors.colors)} text={strings(text)} />
);

interface Cancelling {
  onCancel(booking: Booking): void;
}

/**
 * `onCancel` is optional here because the cancelled list has none to give.
 */
interface BookingsListProps extends Partial<Cancelling> {
  bookings: Booking[];
  emptyText: string;
  isCanceled?: boolean;
  paging?: Paging;
}

/**
 * Callers must have handled a failed load already: no rows means the empty text here, whatever the
 * reason. Without `paging` the rows count as complete.
 */
function BookingsList({ bookings, emptyText, isCanceled, paging, onCancel }: BookingsListProps) {
  if (bookings.length === 0) return <BookingsEmptyList text={emptyText} />;
  return (
    <PagedList
      rows={bookings}
      paging={paging}
      renderRow={(booking, index) => (
        <ListItemBookings
          data={booking}
          isCanceled={isCanceled}
          firstBooking={index === 0}
          onCancel={onCancel}
        />
      )}
    />
  );
}

/** The bookings of running rides, loaded whenever they are shown. */
export function BookingsViewList({ onCancel }: Cancelling) {
  // One value holds either the rows or the phase, so rows and a failure can never exist together.
  const [bookings, setBookings] = useState<Booking[] | 'loading' | 'failed'>('loading');
  const isLoading = bookings === 'loading';
  // Runs on mounting and again when a retry sets the state back to 'loading'. Any other state
  // sends no request.
  useEffect(() => {
    if (!isLoading) return undefined;
    let isShown = true;
    // `listOf` runs before the last `then`, so an error thrown in it ends in the same handler as a
    // failed request.
    getBookingsViewByState(ACTIVE)
      .then(listOf)
      .then(setBookings, (error) => {
        // Once the list has been left, its failure is no longer reported to the rider.
        if (isShown) tellFailure({ error });
        setBookings('failed');
      });
    return () => {
      isShown = false;
    };
  }, [isLoading]);
  if (isLoading) return <WaitingForRides />;
  if (bookings === 'failed') return <LoadFailed onRetry={() => setBookings('loading')} />;
  return (
    <BookingsList bookings={bookings} emptyText="RideHistory.noActiveRide" onCancel={onCancel} />
  );
}

export function PastRides() {
  const dispatch = useDispatch();
  const { rentals, inProgress, errors } = useSelector(({ bookings }) => bookings.getRentals);
  // Pages count from 0, so a retry of an empty list asks for page 0.
  const ask = (page: number) => dispatch(getRentalHistory({ page }));
  // A failure fills the screen only while there are no rows. Later ones leave the loaded rows in
  // place, with a retry button in the footer of `PagedList`.
  if (rentals.length === 0) {
    if (hasFailed(errors)) return <LoadFailed onRetry={() => ask(0)} />;
    return <BookingsEmptyList text="RideHistory.noPastBookings" />;
  }
  return (
    <PagedList
      rows={rentals}
      paging={{ pageSize: RIDES_A_PAGE, inProgress, errors, ask }}
      renderRow={(ride) => (
        <PressArea
          testID={`ride ${ride.id}`}
          onPress={() => NavigationService.navigate('RideDetails', { ride })}
        >
          <ListItemRentals data={ride} />
        </PressArea>
      )}
    />
  );
}

export function UpcomingRides({ onCancel }: Cancelling) {
  const dispatch = useDispatch();
  const { bookings: listed, errors } = useSelector(({ bookings }) => bookings.getBookings);
  const due = useSelector(selectDueBooking);
  // The due booking is added at the end unless its id is listed already. With 4 and 7 listed, a
  // due 9 gives 4, 7, 9, and a due 7 changes nothing. The stored array itself is not touched.
  const bookings = due && !listed.some(({ id }) => id === due.id) ? [...listed, due] : listed;
  // Checked after the merge: a due booking is still shown when loading the others has failed.
  if (bookings.length === 0 && hasFailed(errors)) {
    return <LoadFailed onRetry={() => dispatch(getBookings())} />;
  }
  return (
    <BookingsList
      bookings={bookings}
      emptyText="RideHistory.noUpcomingBookings"
      onCancel={onCancel}
    />
  );
}

export function CanceledRides() {
  const dispatch = useDispatch();
  const {
    canceledBookings,
    inProgressCanceledBookings: inProgress,
    errors,
  } = useSelector(({ bookings }) => bookings.getCanceledBookings);
  // With 10 a page, 20 loaded rows make `PagedList` ask for page 2, as pages 0 and 1 are there.
  const ask = (page: number) => dispatch(getCanceledBookings({ page }));
  if (canceledBookings.length === 0) {
    // Waiting is checked before failure, so a retry shows the spinner even if old errors are still
    // in the store. With neither, the empty text is right.
    if (inProgress) return <WaitingForRides />;
    if (hasFailed(errors)) return <LoadFailed onRetry={() => ask(0)} />;
  }
  return (
    <BookingsList
      bookings={canceledBookings}
      emptyText="RideHistory.noCanceledBookings"
      isCanceled
      paging={{ pageSize: BOOKINGS_A_PAGE, inProgress, errors, ask }}
    />
  );
}
