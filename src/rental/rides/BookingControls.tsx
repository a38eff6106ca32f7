/*
 * Draws the controls of a booking: a row of buttons to cancel, edit or extend it, and a tile that
 * books a further vehicle beside it. While the booking runs, the backend is polled for the latest
 * possible end; that answer enables "Extend" and is handed on to the flow that changes the
 * booking. Values that depend on the time of day are computed through useByTheClock. The
 * components themselves change no booking but dispatch flows from the booking store.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { BookingAnalyticsEvents, sendBookingAnalytics } from '@/booking/analytics';
import { findExtensionDay, findNextStart } from '@/booking/calendar/times';
import { bookAnotherVehicle, changeBooking } from '@/booking/store/flows';
import { now } from '@/core/client/clock';
import { getProlongationData } from '@/core/endpoints/bookings';
import { Colors } from '@/core/palette';
import type { Booking } from '@/core/records/booking';
import type { Station } from '@/core/records/bookingFacts';
import type { VehicleCategory } from '@/core/records/vehicle';
import { selectBooking } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { DAY, MINUTE } from '@/core/utils/time';
import { usePoll } from '@/core/utils/usePoll';
import type { Prolongation } from '@/map/store/state';
import { CancelBookingTouchable } from '@/ui/booking/CancelBookingTouchable';
import { PressArea } from '@/ui/components/PressArea';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { forwardArrow } from '@/ui/icons/arrows';
import { Icon } from '@/ui/icons/Icon';
import { vehicleGlyph } from '@/ui/icons/vehicleGlyph';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { hairline, ink } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import { useByTheClock } from '@/ui/useByTheClock';

/**
 * How far ahead the backend is asked for an extension.
 */
const YEAR = 365 * DAY;

interface OfBooking {
  booking: Booking;
  /** The pick-up station. */
  station: Station;
}

/** How far a running booking can be extended; undefined until the backend allows it. */
function useProlongation({ id, endTime, state }: Booking): Prolongation | undefined {
  // The answer is stored with the end time it was asked for, since an extension moves the end and
  // makes the old answer stale.
  const [last, setLast] = useState<{ endTime: string; latest?: string }>();
  // An answer for another end is ignored. If a booking until 15:00 is extended to 16:00, the
  // answer stored for 15:00 no longer matches, and "Extend" stays disabled until a new one
  // arrives.
  const answer = last?.endTime === endTime ? last : undefined;

  async function ask(isWanted: () => boolean) {
    const { data } = await getProlongationData(id, new Date(now() + YEAR));
    // A refusal is stored as well, with no latest time, so that it replaces an earlier permission
    // for the same end.
    const latest = data.extendable ? data.extendableUpToTime : undefined;
    // Asked after the await, because the poll may have lost interest while the request was under
    // way.
    if (isWanted()) setLast({ endTime, latest });
  }

  // Asks only during the ride. A failed request is dropped and leaves the last answer in place, so
  // one lost connection doesn't disable the button.
  usePoll((isWanted) => ask(isWanted).catch(() => undefined), {
    pause: undefined,
    isOn: state === 'SUCCESSFUL',
    about: endTime,
  });
  if (!answer?.latest) return undefined;
  // The range runs from the present end to the latest one that the backend allows.
  return { minProlongationDate: endTime, maxProlongationDate: answer.latest };
}

/** A booking's buttons: "Cancel" and "Edit" before the ride, "Extend" during it. */
export function BookingControls({ booking, station, onCancel }: OfBooking & { onCancel(): void }) {
  const dispatch = useDispatch();
  const prolong = useProlongation(booking);
  const { timeGap } = useSelector(selectBooking).properties;
  // A permission alone isn't enough: a day for the extension must also be found with this time
  // gap. The result can change as time passes, without new props.
  const canExtend = useByTheClock(() => Boolean(prolong && findExtensionDay(prolong, timeGap)));
  const isRunning = booking.state === 'SUCCESSFUL';
  // Only "Extend" waits for a permission; "Edit" before the ride is not blocked.
  const isDisabled = isRunning && !canExtend;
  const s = styles(Colors.colors);

  // Serves both "Edit" and "Extend", with the same analytics event. Without an answer from the
  // backend, prolong is undefined.
  function handleEditButtonPress() {
    sendBookingAnalytics(BookingAnalyticsEvents.BookingEdited);
    dispatch(changeBooking(booking, station, prolong));
  }

  return (
    <View style={s.row}>
      {!isRunning && (
        <>
          <CancelBookingTouchable bookingId={booking.id} onCancel={onCancel} style={s.button}>
            <Text style={[s.label, s.cancel]}>{strings('Bookings.cancel')}</Text>
          </CancelBookingTouchable>
          <View style={s.divider} />
        </>
      )}
      <PressArea disabled={isDisabled} onPress={handleEditButtonPress} style={s.button}>
        <Text style={[s.label, isDisabled && s.disabled]}>
          {strings(isRunning ? 'Bookings.extend' : 'Bookings.edit')}
        </Text>
      </PressArea>
    </View>
  );
}

/** For so long, further vehicles are booked from the booking's own start: the group may have just arrived. */
const LATEST_START = 5 * MINUTE;

/** Books a further vehicle for the same time, or the rest of it. */
export function AddMoreVehicles(props: OfBooking & { category?: VehicleCategory }) {
  const { booking, station, category } = props;
  const dispatch = useDispatch();
  // A flag of the store, not of this tile: while it is set, a spinner replaces the tile's content.
  const bookingInProgress = useSelector(({ map }) => map.bookingVehicle.inProgress);
  const { timeGap } = useSelector(selectBooking).properties;
  // A booking from 10:00 keeps that start up to and including 10:05. After that, the further
  // vehicle gets the next start that findNextStart gives for the time gap.
  const startTime = useByTheClock(() =>
    Date.parse(booking.startTime) + LATEST_START < now()
      ? findNextStart(timeGap)
      : booking.startTime,
  );
  const color = ink(Colors.colors);
  const s = styles(Colors.colors);
  const title = strings('Bookings.groupBooking.addMoreVehiclesTitle');
  const glyph = vehicleGlyph(category?.appProperties?.type);
  // Once the start reaches the end, there is no time left to book and the tile disappears. The
  // return stands below the hooks, because React needs the same hooks in each render.
  if (Date.parse(startTime) >= Date.parse(booking.endTime)) return null;
  return (
    <PressArea
      accessibilityLabel={title}
      onPress={() => dispatch(bookAnotherVehicle({ ...booking, startTime }, station))}
      style={s.more}
    >
      {bookingInProgress ? (
        <Spinner size={28} color={color} />
      ) : (
        <>
          <View>
            <Icon name={glyph} size={28} color={color} />
            <Icon name="plus" size={13} color={color} style={s.plus} />
          </View>
          <View style={s.texts}>
            <Text style={s.moreTitle}>{title}</Text>
            <Text style={s.moreText}>
              {strings('Bookings.groupBooking.addMoreVehiclesDescription')}
            </Text>
          </View>
          <Icon name={forwardArrow()} size={24} color={color} />
        </>
      )}
    </PressArea>
  );
}

/**
 * In COLORMODE the tile's blue gets the suffix 26, which in #RRGGBBAA notation is an alpha of 38
 * out of 255, about 15%. The plus sign is placed by "end" instead of "right", so it changes sides
 * in right-to-left layouts.
 */
const styles = createStyles((colors) => ({
  row: { flexDirection: 'row', borderTopWidth: 1, borderColor: hairline(colors) },
  button: { flex: 1, minHeight: 50, alignItems: 'center', justifyContent: 'center' },
  divider: { width: 1, backgroundColor: hairline(colors) },
  label: { ...textStyles.body, fontWeight: '700' },
  cancel: { color: colors.DANGER },
  disabled: { opacity: 0.35 },
  more: {
    minHeight: 60,
    paddingHorizontal: 16,
    paddingVertical: 8,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 16,
    borderRadius: corners.control,
    backgroundColor: colors.COLORMODE ? `${colors.BLUE_300}26` : colors.BLUE_300,
  },
  plus: { position: 'absolute', top: -5, end: -9 },
  texts: { flex: 1, gap: 2, alignItems: 'flex-start' },
  moreTitle: { ...textStyles.detail, fontWeight: '700' },
  moreText: textStyles.caption,
}));
