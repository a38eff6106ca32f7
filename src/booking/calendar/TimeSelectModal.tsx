/*
 * Shows a sheet with wheels for the pick-up and return times, and a button that goes on. It keeps
 * no state of its own: days, times and the slots on offer come from the calendar's state, and each
 * turn of a wheel goes back there as an action. It is open for as long as it is mounted, so the
 * parent decides when it appears. When a booking is extended, its start is fixed and only the
 * wheel for the return is drawn.
 */
import dayjs from 'dayjs';
import { useMemo } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Sheet } from '@/ui/components/Sheet';
import { Text } from '@/ui/components/Text';
import { WheelPicker } from '@/ui/components/WheelPicker';
import { forwardChevron } from '@/ui/icons/arrows';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import type { CalendarAction, CalendarState } from './selection';

interface TimeSelectModalProps {
  /**
   * Supplies both wheels. Its `prolongationData` tells an extension from a new or edited booking.
   */
  calendarState: CalendarState;
  calendarDispatch(action: CalendarAction): void;
  /**
   * Changes only the text of the button, from going on to applying a filter.
   */
  filterComponent?: boolean;
  /**
   * Gets no times, because the chosen ones are in the calendar's state by then.
   */
  onFinish(): void;
  inProgress: boolean;
}

/** The times of the chosen days. Closing it deselects the days. */
export function TimeSelectModal(props: TimeSelectModalProps) {
  // Both wheels send their choice through the same function and differ only in the type of the
  // action.
  const { calendarState: state, calendarDispatch: send } = props;
  const s = styles(Colors.colors);

  return (
    <Sheet
      isOpen
      onClose={() => send({ type: 'CLEAR' })}
      backButtonClose
      accessibilityLabel={strings('Booking.times')}
    >
      <View style={s.row}>
        {!state.prolongationData && (
          <>
            <TimePicker
              label={strings('Booking.pickUpTime')}
              day={state.startingDay}
              timeslots={state.startingTimeSlots}
              selectedItem={state.startingTime}
              onItemSelected={(payload) => send({ type: 'SELECT_START_TIME', payload })}
            />
            <Text aria-hidden style={s.dash}>
              -
            </Text>
          </>
        )}
        <TimePicker
          label={strings('Booking.returnTime')}
          day={state.endingDay}
          timeslots={state.endingTimeSlots}
          selectedItem={state.endingTime}
          onItemSelected={(payload) => send({ type: 'SELECT_END_TIME', payload })}
        />
      </View>
      <ButtonSubmit
        text={strings(props.filterComponent ? 'Bookings.filters.apply' : 'Booking.nextStep')}
        call={props.onFinish}
        inProgress={props.inProgress}
        iconAfterText
        icon={forwardChevron()}
        iconSize={16}
        buttonCustomContainerStyle={s.next}
      />
    </Sheet>
  );
}

/**
 * One column of the sheet, for either the pick-up or the return.
 */
interface TimePickerProps {
  label: string;
  /** Shown beside the label, because the sheet may cover this day in the calendar. */
  day?: string;
  /**
   * Serves as both the values and the texts of the wheel, so a time is shown just as it is stored.
   */
  timeslots: string[];
  /**
   * Passed to the wheel as it is, also when no time is chosen yet.
   */
  selectedItem?: string;
  onItemSelected(time: string): void;
}

/**
 * Leaves the choice to the parent: a new time shows up in `selectedItem` only after the action has
 * changed the state.
 */
function TimePicker(props: TimePickerProps) {
  // The day should be set whenever this is drawn, since dayjs takes undefined as the present
  // moment and would show today.
  const { label, day, timeslots, selectedItem } = props;
  const s = styles(Colors.colors);
  // Keeps the same array while the slots are the same, so that choosing a time does not hand the
  // wheel a new list.
  const items = useMemo(() => timeslots.map((value) => ({ value, label: value })), [timeslots]);
  return (
    <View style={s.column}>
      <Text style={s.label}>{label}</Text>
      <Text style={s.day}>{dayjs(day).format(strings('Booking.dayFormat'))}</Text>
      <WheelPicker
        items={items}
        value={selectedItem}
        onChange={props.onItemSelected}
        accessibilityLabel={label}
        width={130}
      />
    </View>
  );
}

/** Between the edge and the next button. */
const NEXT_MARGIN = 24;

/**
 * Both columns have `flex: 1`, so two share the width equally and a single one, for an extension,
 * takes all of it.
 */
const styles = createStyles((colors) => ({
  row: { flexDirection: 'row', marginTop: -12, marginBottom: 16, paddingHorizontal: 12 },
  column: { flex: 1, alignItems: 'center' },
  label: {
    ...textStyles.small,
    fontWeight: '700',
    textTransform: 'uppercase',
    color: faintInk(colors),
  },
  day: { marginBottom: 8, ...textStyles.detail, fontWeight: '500' },
  next: { marginHorizontal: NEXT_MARGIN, marginBottom: 16 },
  dash: { marginTop: 95, ...textStyles.heading, fontWeight: '700' },
}));
