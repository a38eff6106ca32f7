/*
 * Shows the start time in a row and, while open, three wheels for day, hour and minute. The parent
 * owns both the time and the open state. A turned wheel changes one part of the time, which is
 * then held between the minute in which the wheels opened and the latest time allowed. The new
 * time comes back as a property and decides what the wheels offer next.
 */
import dayjs, { type Dayjs } from 'dayjs';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import { type Dispatch, type SetStateAction, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { now } from '@/core/client/clock';
import { width } from '@/core/config';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { twoDigits } from '@/core/utils/time';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { WheelPicker } from '@/ui/components/WheelPicker';
import { leftToRight } from '@/ui/theme/leftToRight';
import { textStyles } from '@/ui/theme/textStyles';
import { RadarRow } from './RadarRow';

// Needed for the fallback format lll, which dayjs expands only with this plugin.
dayjs.extend(localizedFormat);

interface RadarTimePickerProps {
  /** Milliseconds since 1970, like `latest`. */
  date: number;
  /**
   * When missing, the range ends with the day that lies DAYS_AHEAD days ahead.
   */
  latest?: number;
  /**
   * Has to accept a function of the newest time, not just a time, because the wheels pass one.
   */
  onDateChange: Dispatch<SetStateAction<number>>;
  dateTimePickerOpened: boolean;
  onDateTimePickerOpened: (isOpen: boolean) => void;
}

/** The time at which the radar begins, and the wheels to change it. */
export function RadarTimePicker(props: RadarTimePickerProps) {
  const { date, onDateChange, dateTimePickerOpened: isOpen } = props;
  const colors = Colors.colors;
  const blue = colors.COLORMODE ? colors.SECONDARY_30 : colors.SECONDARY_40;
  // While the wheels are open, the press sets the time to the present moment before closing them.
  const press = () => {
    if (isOpen) onDateChange(now());
    props.onDateTimePickerOpened(!isOpen);
  };
  return (
    <>
      <RadarRow
        icon="stopwatch"
        label={strings('Radar.startTime')}
        value={dayjs(date).format(strings('Radar.timePickerDateFormat') || 'lll')}
      >
        <PressArea onPress={press} style={s.edit}>
          <Text style={[s.editText, { color: isOpen ? colors.DANGER : blue }]}>
            {strings(isOpen ? 'Radar.modalButtonCancel' : 'Radar.startTimeEdit')}
          </Text>
        </PressArea>
      </RadarRow>
      {isOpen && <Wheels {...props} />}
    </>
  );
}

/** Where the wheels end for a new radar, which may begin at any time. */
const DAYS_AHEAD = 60;
/** The day takes all the width that the clock's wheels leave, because some languages don't shorten months. */
const DAY_WIDTH = Math.min(190, width - 180);

/**
 * Both ends are included: from(0, 2) gives 0, 1, 2.
 */
const from = (first: number, last: number) =>
  Array.from({ length: last - first + 1 }, (_, step) => first + step);
const clockItems = (first: number, last: number) =>
  from(first, last).map((value) => ({ value, label: twoDigits(value) }));

function Wheels(props: RadarTimePickerProps) {
  // Fixed for as long as the wheels are open, because day 0 and the lower bounds are counted from
  // it; a moving start would shift the items while the rider turns them.
  const [first] = useState(() => dayjs(now()).startOf('minute'));
  const end = props.latest ?? first.add(DAYS_AHEAD, 'day').endOf('day').valueOf();
  // If the end has already passed, the range shrinks to its first minute, so each wheel still has
  // one item.
  const last = dayjs(Math.max(first.valueOf(), end));
  // Example: the wheels opened at 14:20 and show tomorrow, 09:00. Turning the day back to today
  // gives 09:00, which is too early, so 14:20 is taken.
  const within = (time: Dayjs) => (time.isBefore(first) ? first : time.isAfter(last) ? last : time);
  const shownFor = (date: number) => within(dayjs(date)).startOf('minute');
  // The lists are cut by the time shown: after opening at 14:20, today's hours begin at 14, and
  // the minutes begin at 20 only while the hour is 14.
  const shown = shownFor(props.date);
  /** Changes the newest date, because one press may stop several wheels at once. */
  const turn = (turned: (time: Dayjs, value: number) => Dayjs) => (value: number) =>
    props.onDateChange((date) => within(turned(shownFor(date), value)).valueOf());
  // Compares midnights, so from 23:50 to 00:10 is one day.
  const daysTo = (time: Dayjs) =>
    Math.round(time.startOf('day').diff(first.startOf('day'), 'day', true));
  return (
    <View {...leftToRight}>
      <View style={s.wheels}>
        <WheelPicker
          accessibilityLabel={strings('Label.day')}
          items={from(0, daysTo(last)).map((value) => ({
            value,
            label: first.add(value, 'day').format(strings('Radar.dayFormat')),
          }))}
          value={daysTo(shown)}
          onChange={turn((time, day) => time.add(day - daysTo(time), 'day'))}
          width={DAY_WIDTH}
          isNarrow
        />
        <WheelPicker
          accessibilityLabel={strings('Radar.hour')}
          items={clockItems(
            shown.isSame(first, 'day') ? first.hour() : 0,
            shown.isSame(last, 'day') ? last.hour() : 23,
          )}
          value={shown.hour()}
          onChange={turn((time, hour) => time.hour(hour))}
          width={60}
          isNarrow
        />
        <WheelPicker
          accessibilityLabel={strings('Radar.minute')}
          items={clockItems(
            shown.isSame(first, 'hour') ? first.minute() : 0,
            shown.isSame(last, 'hour') ? last.minute() : 59,
          )}
          value={shown.minute()}
          onChange={turn((time, minute) => time.minute(minute))}
          width={60}
          isNarrow
        />
      </View>
    </View>
  );
}

const s = StyleSheet.create({
  edit: { minWidth: 44, height: 44, alignItems: 'flex-end', justifyContent: 'center' },
  editText: { ...textStyles.body, fontWeight: '600' },
  wheels: { flexDirection: 'row', justifyContent: 'center', gap: 4, marginVertical: 18 },
});
