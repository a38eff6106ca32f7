import dayjs from 'dayjs';
import localeData from 'dayjs/plugin/localeData';
import { strings } from './strings';

dayjs.extend(localeData);

interface CalendarLocale {
  monthNames: string[];
  monthNamesShort: string[];
  /** Beginning with Sunday, like the short ones. */
  dayNames: string[];
  dayNamesShort: string[];
  today: string;
}

/** The calendar's words by locale code, and the code whose words it shows. */
export const calendarLocales: { defaultLocale: string; locales: Record<string, CalendarLocale> } = {
  defaultLocale: '',
  locales: {},
};

/** Gives the calendar the words of the dates' language. */
export function setCalendarLocale(code: string): void {
  calendarLocales.locales[code] = {
    monthNames: dayjs.months(),
    monthNamesShort: dayjs.monthsShort(),
    dayNames: dayjs.weekdays(),
    dayNamesShort: dayjs.weekdaysShort(),
    today: strings('Booking.today'),
  };
  calendarLocales.defaultLocale = code;
}
