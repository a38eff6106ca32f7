/*
 * Lets the rider pick a time window for the search, using the booking calendar. The calendar
 * writes its choice to the booking draft in the store; an effect here waits for both ends, hands
 * them to the parent and closes the draft. What is drawn depends on the parent's window alone: the
 * calendar while an end is missing, otherwise two cards and a button to choose again.
 */
import { useEffect } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { selectMainSettings } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getFormattedDate } from '@/core/utils/dates';
import { closeBookingDialog } from '@/map/store/actions';
import { selectBookingData } from '@/map/store/selectors';
import type { BookingFilters } from '@/map/store/state';
import { BookingDateCard } from '@/ui/booking/BookingDateCard';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { stepStyles } from '../components/Step';
import { BookingCalendar } from '../screens/BookingCalendar';

interface FilterCalendarProps {
  window: BookingFilters['calendar'];
  updateData(window: BookingFilters['calendar']): void;
}

/** The time to search for: the calendar, and then the chosen start and end. */
export function FilterCalendar({ window, updateData }: FilterCalendarProps) {
  const s = stepStyles(Colors.colors);
  const dispatch = useDispatch();
  const { startTime, endTime } = useSelector(selectBookingData);
  const { dateFormat } = useSelector(selectMainSettings);

  // The calendar stores the time in the draft. It is moved to the filters, so that no booking starts with it.
  useEffect(() => {
    // A start without an end is an unfinished choice and stays in the draft. The same check ends
    // the run that follows once the draft has lost its times.
    if (!startTime || !endTime) return;
    updateData({ startTime, endTime });
    dispatch(closeBookingDialog());
  }, [startTime, endTime, updateData, dispatch]);

  // The edit button below hands an empty window to the parent, which leads back to this line and
  // so to the calendar.
  if (!window.startTime || !window.endTime) return <BookingCalendar filterComponent />;
  const ends = [
    ['Bookings.filters.startTime', window.startTime],
    ['Bookings.filters.endTime', window.endTime],
  ] as const;
  return (
    <View style={s.list}>
      {ends.map(([title, time]) => (
        <BookingDateCard
          key={title}
          icon="calendar"
          title={strings(title)}
          timeText={getFormattedDate(time, `${dateFormat}, HH:mm`)}
          customContainerStyles={[s.card, { padding: 16 }]}
        />
      ))}
      <ButtonSubmit
        white
        text={strings('Bookings.filters.edit')}
        call={() => updateData({})}
        flush
      />
    </View>
  );
}
