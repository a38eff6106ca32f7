/*
 * Shows which days can be booked and takes the rider's choice of days and times. The selection
 * lives in a reducer-like state: loaded availability and pressed days are sent to it, and the
 * calendar and the time sheet draw what comes out. `useFinish` reads the same selection when the
 * time sheet is done. The booking flow and the filters share this component, and `filterComponent`
 * tells them apart.
 */
import dayjs from 'dayjs';
import { useCallback, useEffect } from 'react';
import { View } from 'react-native';
import { shallowEqual } from 'react-redux';
import { now } from '@/core/client/clock';
import { errorCodeOf } from '@/core/client/transport';
import { Colors } from '@/core/palette';
import { selectBooking } from '@/core/settings/selectors';
import { useSelector, useStore } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { INSTANT } from '@/core/utils/dates';
import { closeBookingDialog } from '@/map/store/actions';
import { selectBookingData, selectBookingFilters } from '@/map/store/selectors';
import { Waiting } from '@/ui/components/LoadStates';
import { Text } from '@/ui/components/Text';
import { createStyles } from '@/ui/theme/createStyles';
import { BookingAnalyticsEvents, sendBookingAnalytics } from '../analytics';
import { Calendar } from '../calendar/Calendar';
import { getMaxMonthRangeFromDays } from '../calendar/marks';
import { createInitialState } from '../calendar/selection';
import { TimeSelectModal } from '../calendar/TimeSelectModal';
import * as times from '../calendar/times';
import { useAvailabilityDates } from '../calendar/useAvailabilityDates';
import { useFinish } from '../calendar/useFinish';
import { useSelection } from '../calendar/useSelection';
import { selectDaysQuery } from '../store/request';
import { selectBookingStation } from '../store/selectors';

const TERMS_TO_ACCEPT = 'U602';

/** The calendar of a new booking, an edit, an extension, or the filters. */
export function BookingCalendar({ filterComponent = false }: { filterComponent?: boolean }) {
  // Styles are taken from the current palette on each render, so a changed palette shows at the
  // next redraw.
  const s = styles(Colors.colors);
  const store = useStore();
  const { name } = useSelector(selectBookingStation);
  // The query is compared field by field, so a rebuilt object with equal fields causes no redraw.
  const query = useSelector(selectDaysQuery, shallowEqual);
  // The starting state reads the store once through `getState` instead of subscribing, so later
  // changes to the draft don't reset what the rider is selecting.
  const { state, send, read } = useSelection(() => {
    const { properties } = selectBooking(store.getState());
    // `||` rather than `??`, so a limit of 0 falls back to the default as well.
    const maxDays = properties.maxDateRange || times.DEFAULT_MAX_DATE_RANGE;
    return createInitialState({}, maxDays, properties, selectBookingData(store.getState()));
  });
  const { finish, isEstimating } = useFinish(read, filterComponent);

  // The same limit bounds the request and the selection: days are asked for up to `maxDays` after
  // today, until the end of that last day.
  const lastDay = times.addDays(times.getISODateString(), state.maxDays);
  // The range starts at the next full hour: at 10:25 it is 11:00, and at exactly 10:00 it is also
  // 11:00. Rounding to the hour keeps the start the same across redraws within that hour, where
  // the bare clock would give a new value each time.
  const { isLoading } = useAvailabilityDates({
    ...query,
    startDate: dayjs(now()).startOf('hour').add(1, 'hour').format(INSTANT),
    endDate: times.createDate(lastDay, times.DAY_END_TIME),
    // Filters and draft are read when the answer arrives, not when the request was made, so the
    // latest values count.
    onLoaded(availabilityDates) {
      const { calendar } = selectBookingFilters(store.getState());
      const { isFromBooking } = selectBookingData(store.getState());
      // The stored filter window is passed on only for a booking that doesn't already come with
      // its own data, and never to the filters themselves.
      const calendarFilters = filterComponent || isFromBooking ? undefined : calendar;
      send({ type: 'SET_AVAILABILITY_DATES', payload: { availabilityDates, calendarFilters } });
    },
    // Other failures are not handled here; just this code closes the flow.
    onError(failure) {
      // The terms open over the map, and closing the flow leads there.
      if (errorCodeOf(failure) === TERMS_TO_ACCEPT) store.dispatch(closeBookingDialog());
    },
  });

  // One station serves for both pick-up and return, so the same name is reported twice. Outside
  // the filters nothing is sent until a name is known.
  useEffect(() => {
    if (!name && !filterComponent) return;
    sendBookingAnalytics(BookingAnalyticsEvents.PickUpLocationSelected, { location: name });
    sendBookingAnalytics(BookingAnalyticsEvents.ReturnLocationSelected, { location: name });
  }, [name, filterComponent]);

  // Keeps its identity as long as `send` does, so the calendar gets no new handler on each redraw.
  const onDayPress = useCallback(
    (payload: string) => send({ type: 'SELECT_DATE', payload }),
    [send],
  );

  return (
    <View style={s.fill}>
      {name ? (
        <Text style={s.station}>
          <Text style={s.bold}>{`${strings('Booking.pickUpAndReturnLocation')}: `}</Text>
          {name}
        </Text>
      ) : null}
      {isLoading ? (
        <Waiting />
      ) : (
        <Calendar
          markedDates={state.markedDates}
          startingDay={state.startingDay}
          endingDay={state.endingDay}
          maxMonthRange={getMaxMonthRangeFromDays(state.maxDays)}
          shownDay={state.bookingData.editedBooking?.startingDay}
          onDayPress={onDayPress}
        />
      )}
      {state.showTimeSlots && (
        <TimeSelectModal
          calendarState={state}
          calendarDispatch={send}
          filterComponent={filterComponent}
          onFinish={finish}
          inProgress={isEstimating}
        />
      )}
    </View>
  );
}

/** Between the edge and the station's line. */
const STATION_MARGIN = 22;

const styles = createStyles(() => ({
  fill: { flex: 1 },
  station: { marginHorizontal: STATION_MARGIN, marginBottom: 16, textAlign: 'center' },
  bold: { fontWeight: '700' },
}));
