/*
 * Shows a scrollable list of months in which the rider picks days. The marks of the days come from
 * outside, and a tap only reports the day back. The months are kept apart from the marks: the list
 * is memoised and gets nothing that changes with a tap, while each day reads its mark from a
 * context. A tap thus passes by the library's list and reaches only the days, of which those with
 * changed flags are drawn again.
 */
import dayjs from 'dayjs';
import { createContext, memo, useContext, useEffect, useRef } from 'react';
import { View } from 'react-native';
import { CalendarList, LocaleConfig } from 'react-native-calendars';
import { now } from '@/core/client/clock';
import { width } from '@/core/config';
import { Colors } from '@/core/palette';
import { calendarLocales } from '@/core/texts/calendarLocale';
import { strings } from '@/core/texts/strings';
import { ISO_DAY } from '@/core/utils/dates';
import { Text } from '@/ui/components/Text';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, hairline } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import { useLooks } from '@/ui/theme/useLooks';
import { DAY_HEIGHT, Day, dayStyles } from './Day';
import type { DayMap } from './marks';
import { getISODateString } from './times';

/**
 * The part that changes with the rider's choice. It travels through the context and must not
 * become a prop of the list.
 */
interface Days {
  markedDates: DayMap;
  startingDay?: string;
  endingDay?: string;
  onDayPress(day: string): void;
}

/**
 * The value of `looks` is not read. It is handed on so that a change of it gets past the memo of
 * the days.
 */
interface DrawnDays extends Days {
  looks: unknown;
}

interface MonthsProps {
  /** How many months follow this one. */
  maxMonthRange: number;
  /** The calendar opens at this day's month. */
  shownDay?: string;
}

const TITLE_HEIGHT = 44;
/** On the narrowest phone this leaves 44 points for each day. */
const MARGIN = 6;

// The library reads months aloud in these words.
Object.assign(LocaleConfig.locales, calendarLocales.locales);
// The library's own setting, separate from the locale of dayjs.
LocaleConfig.defaultLocale = calendarLocales.defaultLocale;

/**
 * A function, so that the locale in force at the time of drawing decides.
 */
const firstWeekday = () => dayjs.localeData().firstDayOfWeek();

/** A context, because the library would redraw all its months at each tap. */
const DaysContext = createContext<DrawnDays | undefined>(undefined);

export function Calendar({ maxMonthRange, shownDay, ...days }: Days & MonthsProps) {
  const s = styles(Colors.colors);
  const looks = useLooks();
  const names = dayjs.weekdaysShort();
  // The names begin with Sunday. If the week starts on Monday, which is 1, the first slice gives
  // Monday to Saturday and the second adds Sunday. The list below gets the same first day, or
  // names and columns would not match.
  const weekdays = [...names.slice(firstWeekday()), ...names.slice(0, firstWeekday())];
  // The same condition as for the dot in a day, so the legend appears only if a day in the map has
  // one.
  const hasPartialDays = Object.values(days.markedDates).some(
    (mark) => mark.partiallyAvailableDay && !mark.disableDay,
  );
  return (
    <View style={s.calendar}>
      <View aria-hidden style={s.weekdays}>
        {weekdays.map((name) => (
          <Text key={name} numberOfLines={1} style={s.weekday}>
            {name}
          </Text>
        ))}
      </View>
      <DaysContext value={{ ...days, looks }}>
        <Months maxMonthRange={maxMonthRange} shownDay={shownDay} />
      </DaysContext>
      {hasPartialDays && (
        <View aria-hidden style={s.legend}>
          <View style={dayStyles(Colors.colors).dot} />
          <Text style={s.legendText}>{strings('Booking.day.partly')}</Text>
        </View>
      )}
    </View>
  );
}

/**
 * Outside the component, so that the list gets the same object at each drawing.
 */
const theme = { calendarBackground: 'transparent', weekVerticalMargin: 0 };

/**
 * Both props are plain values, so the memo holds while the rider taps. An object or a new function
 * as a prop would break this.
 */
const Months = memo(function Months({ maxMonthRange, shownDay }: MonthsProps) {
  // The memo also keeps out changes of texts and colours that reach the parent, so this component
  // follows them itself.
  useLooks();
  const s = styles(Colors.colors);
  const list = useRef<{ scrollToMonth(day: string): void }>(null);
  useEffect(() => {
    // Days in ISO form sort like dates, so comparing texts is enough. A past day needs no
    // scrolling, because the list begins with the present month.
    if (shownDay && shownDay > getISODateString()) list.current?.scrollToMonth(shownDay);
  }, [shownDay]);
  return (
    <View style={s.calendar}>
      <CalendarList
        ref={list}
        current={dayjs(now()).date(15).format(ISO_DAY)}
        pastScrollRange={0}
        futureScrollRange={maxMonthRange}
        firstDay={firstWeekday()}
        calendarWidth={width}
        calendarHeight={TITLE_HEIGHT + 6 * DAY_HEIGHT}
        calendarStyle={s.month}
        theme={theme}
        customHeader={MonthTitle}
        dayComponent={MarkedDay}
      />
    </View>
  );
});

/**
 * The month is the library's date object, not one of dayjs, and so is the format, with its small
 * "yyyy".
 */
function MonthTitle({ month }: { month: { toString(format: string): string } }) {
  return (
    <Text accessibilityRole="header" style={styles(Colors.colors).title}>
      {month.toString('MMMM yyyy')}
    </Text>
  );
}

/**
 * Turns the mark of a day into flags for drawing. With a booking from the 10th to the 12th, the
 * 10th joins only the day after, the 11th both sides and the 12th only the day before.
 */
function MarkedDay({ date }: { date?: { dateString: string } }) {
  const days = useContext(DaysContext);
  if (!days || !date) return null;
  const day = date.dateString;
  // The slots are an array, which could be a new one each time and defeat the memo of the day. A
  // day without an entry is drawn plain and open.
  const { availableSlots: _, ...mark } = days.markedDates[day] ?? {};
  // Without a start, the day stands in for it, so that no band comes from before.
  const { startingDay = day, endingDay } = days;
  // Until an extension has its new end, the band reaches to the old one.
  const isBooked = mark.rangeDay || mark.endingDay || mark.minEndDay;
  // With an end, the band leaves the start only if the end is later, so a booking within one day
  // has none. Without an end, it runs to the present end of an extended booking, unless that is
  // this very day.
  const goesOn = () => (endingDay ? day < endingDay : !mark.minEndDay && hasPresentEnd(days));
  return (
    <Day
      {...mark}
      day={day}
      looks={days.looks}
      joinsBefore={Boolean(isBooked) && day > startingDay}
      joinsAfter={Boolean(mark.rangeDay || (mark.startingDay && goesOn()))}
      onPress={days.onDayPress}
    />
  );
}

/**
 * True only while a booking is being extended.
 */
const hasPresentEnd = ({ markedDates }: Days) =>
  Object.values(markedDates).some(({ minEndDay }) => minEndDay);

const styles = createStyles((colors) => ({
  calendar: { flex: 1 },
  weekdays: {
    flexDirection: 'row',
    paddingHorizontal: MARGIN,
    paddingVertical: 8,
    borderBottomWidth: 1,
    borderBottomColor: hairline(colors),
  },
  weekday: {
    flex: 1,
    textAlign: 'center',
    ...textStyles.caption,
    fontWeight: '600',
    color: faintInk(colors),
  },
  // The library sets the padding on the left and right, which one at start and end would not replace.
  month: { paddingLeft: MARGIN, paddingRight: MARGIN },
  title: {
    height: TITLE_HEIGHT,
    paddingTop: 14,
    paddingHorizontal: 16,
    alignSelf: 'flex-start',
    ...textStyles.heading,
    fontWeight: '700',
  },
  legend: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 8,
    padding: 10,
  },
  legendText: { ...textStyles.note, color: faintInk(colors) },
}));
