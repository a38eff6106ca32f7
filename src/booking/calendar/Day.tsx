/*
 * Draws one day of the calendar: a disc with the number, half bands that join it to its
 * neighbours, and a dot if only part of the day is free. The flags come ready from the calendar
 * and can hold together, so the order of the styles decides which one wins. The same flags make up
 * the label that screen readers speak.
 */
import dayjs from 'dayjs';
import { memo } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { textStyles } from '@/ui/theme/textStyles';
import type { DayMark } from './marks';

/**
 * The calendar multiplies this by six for the height of a month, so the rows must keep it.
 */
export const DAY_HEIGHT = 46;
/**
 * Also the height of the band, so that both line up. In a row of 46 points this leaves 3 above and
 * below.
 */
const DISC = 40;

/** Only flags, so that a tap redraws just the days that it changes. */
interface DayProps extends Omit<DayMark, 'availableSlots'> {
  /**
   * In ISO form: the number on the disc is cut from it at index 8, where "07" becomes 7.
   */
  day: string;
  /** The band comes from the day before, or goes on to the next. */
  joinsBefore: boolean;
  joinsAfter: boolean;
  /** Changes with texts and colours, so that the day is redrawn. */
  looks: unknown;
  /**
   * Must stay the same function between drawings, or the memo compares it as changed and each day
   * is redrawn.
   */
  onPress(day: string): void;
}

function labelOf(props: DayProps): string {
  // Several states can hold at once. Today as the start of a booking is spoken as the date, then
  // the words for today and for the start.
  const states: [boolean | undefined, string][] = [
    [props.currentDay, 'Booking.today'],
    [props.startingDay, 'Booking.day.start'],
    [props.endingDay, 'Booking.day.end'],
    [props.rangeDay, 'Booking.day.within'],
    [props.minEndDay, 'Booking.day.presentEnd'],
    [props.disableDay, 'Booking.day.closed'],
    [props.partiallyAvailableDay && !props.disableDay, 'Booking.day.partly'],
  ];
  const words = states.filter(([holds]) => holds).map(([, key]) => strings(key));
  return [dayjs(props.day).format(strings('Booking.spokenDayFormat')), ...words].join(', ');
}

/**
 * A day that is closed but within the range keeps its full number. This concerns the days of a
 * booking that is being extended: they cannot be tapped, yet belong to the band.
 */
export const Day = memo(function Day(props: DayProps) {
  const { day, disableDay, rangeDay, joinsBefore, joinsAfter } = props;
  const s = dayStyles(Colors.colors);
  // Start and end look the same; only the bands tell them apart.
  const isChosen = props.startingDay || props.endingDay;
  return (
    <PressArea
      accessibilityLabel={labelOf(props)}
      disabled={disableDay}
      onPress={() => props.onPress(day)}
      style={s.day}
    >
      {joinsBefore && <View style={[s.band, s.before]} />}
      {joinsAfter && <View style={[s.band, s.after]} />}
      <View
        style={[
          s.disc,
          props.currentDay && s.today,
          props.minEndDay && s.end,
          isChosen && s.chosen,
        ]}
      >
        <Text style={[s.number, disableDay && !rangeDay && s.closed, isChosen && s.chosenNumber]}>
          {Number(day.slice(8))}
        </Text>
        {props.partiallyAvailableDay && !disableDay && <View style={[s.dot, s.under]} />}
      </View>
    </PressArea>
  );
});

/**
 * Also used by the calendar, whose legend shows the same dot. Each band fills half the width, so
 * the halves of neighbouring days meet at the edge, and `start` and `end` swap sides in languages
 * written from right to left. The chosen number sets its opacity to 1, because it may have to undo
 * that of a closed day.
 */
export const dayStyles = createStyles((colors) => ({
  day: { alignSelf: 'stretch', height: DAY_HEIGHT, alignItems: 'center', justifyContent: 'center' },
  band: {
    position: 'absolute',
    width: '50%',
    height: DISC,
    backgroundColor: colors.PRIMARY,
    opacity: 0.16,
  },
  before: { start: 0 },
  after: { end: 0 },
  disc: {
    width: DISC,
    height: DISC,
    borderRadius: DISC / 2,
    borderWidth: 1.5,
    borderColor: 'transparent',
    alignItems: 'center',
    justifyContent: 'center',
  },
  today: { borderColor: colors.ACTIVE },
  end: { borderColor: colors.PRIMARY, borderStyle: 'dashed' },
  chosen: { backgroundColor: colors.ACTIVE_BUTTON, borderColor: colors.ACTIVE_BUTTON },
  number: { ...textStyles.body, fontWeight: '600' },
  closed: { fontWeight: '400', opacity: 0.32 },
  chosenNumber: { color: colors.WHITE, fontWeight: '700', opacity: 1 },
  dot: { width: 6, height: 6, borderRadius: corners.round, backgroundColor: colors.ORANGE },
  under: { position: 'absolute', bottom: 2 },
}));
