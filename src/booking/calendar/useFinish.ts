/*
 * Turns the calendar's selection into start and end times, writes them to the booking draft in the
 * store and moves the flow on. With `filterComponent` the work ends at the draft. A new booking
 * goes on to the choice of booking type, while an extension first has its price estimated and
 * opens the summary when the estimate is back. The selection is read through `read` at the moment
 * it is needed, so neither a press nor a late answer works with old values.
 */
import { NavigationService } from '@/core/navigation';
import { useStore } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { setBookingData } from '@/map/store/actions';
import { selectBookingData } from '@/map/store/selectors';
import { showAlert } from '@/platform/alert';
import { useBusyPress } from '@/ui/booking/useBusyPress';
import { BookingAnalyticsEvents, sendBookingAnalytics } from '../analytics';
import { useEstimate } from '../components/useEstimate';
import type { CalendarState } from './selection';
import { createDate } from './times';

/** "Next step": stores the chosen time in the draft and goes on. */
export function useFinish(read: () => CalendarState, filterComponent: boolean) {
  const store = useStore();
  const draft = () => selectBookingData(store.getState());
  const { estimate, keep } = useEstimate();

  // The second function runs once the estimate has arrived, possibly long after the press, so it
  // reads the selection anew instead of using the one from `finish`.
  const [isEstimating, estimateAndGoOn] = useBusyPress(estimate, (estimated) => {
    const choice = read();
    // The rider may have closed the sheet or turned its wheel meanwhile: the price is outdated.
    if (!choice.showTimeSlots || endOf(choice) !== estimated.endTime) return;
    keep(estimated);
    NavigationService.navigate('InfoSection');
  });

  function finish() {
    const { startingDay, startingTime, endingDay, endingTime, prolongationData } = read();
    if (!startingDay || !endingDay) return;
    // An extension keeps the start that is already in the draft, and just its end comes from the
    // calendar.
    const startTime = prolongationData ? draft().startTime : createDate(startingDay, startingTime);
    const endTime = createDate(endingDay, endingTime);
    // Compares instants, not texts. Equal times are refused too: from 10:00 to 10:00 on one day
    // shows the alert and leaves the draft as it was.
    if (Date.parse(endTime) <= Date.parse(startTime)) {
      showAlert(
        strings('Booking.timeSelectionError.title'),
        strings('Booking.timeSelectionError.description'),
      );
      return;
    }
    // Offer and extras belong to the old time. An extension keeps its vehicle.
    store.dispatch(
      setBookingData({
        startTime,
        endTime,
        vehicle: prolongationData && draft().vehicle,
        additions: undefined,
      }),
    );
    if (filterComponent) return;
    if (prolongationData) {
      estimateAndGoOn();
      return;
    }
    NavigationService.navigate('ChooseBookingType');
    sendBookingAnalytics(BookingAnalyticsEvents.AvailableVehiclesShown);
  }

  return { finish, isEstimating };
}

/**
 * Builds the end with the same call as `finish`, so that an unchanged selection can be compared
 * with the estimated end as plain text.
 */
const endOf = ({ endingDay = '', endingTime }: CalendarState) => createDate(endingDay, endingTime);
