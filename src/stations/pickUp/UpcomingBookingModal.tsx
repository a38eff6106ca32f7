/*
 * Shows the first upcoming booking as a card that follows the finger and fades out when it is let
 * go. The gesture writes to shared values on the UI thread, and the animated style reads them
 * there, so dragging needs no React render. After the fade, control returns to the React Native
 * thread, where the store is told to close the notice. A screen reader's dismiss action takes the
 * direct way to the same `close`.
 */
import dayjs from 'dayjs';
import { View } from 'react-native';
import { GestureDetector, usePanGesture } from 'react-native-gesture-handler';
import Animated, { useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { scheduleOnRN } from 'react-native-worklets';
import { selectUpcomingBookings } from '@/booking/store/selectors';
import { now } from '@/core/client/clock';
import { Colors } from '@/core/palette';
import type { Booking } from '@/core/records/booking';
import { stationsOf, streetOf } from '@/core/records/bookingFacts';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getFormattedDate } from '@/core/utils/dates';
import { closeUpcomingNotice } from '@/map/store/actions';
import { selectBranches } from '@/map/store/selectors';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, inkOn } from '@/ui/theme/ink';
import { stationsStyles } from '../components/styles';

/**
 * Movement in points before the pan begins. Shorter ones, such as a shaky tap, leave the card
 * where it is.
 */
const SWIPE_THRESHOLD = 10;
/** Below the map's header. */
const TOP = 88;

/** Reminds of a booking within a day. A swipe in any direction closes it. */
export function UpcomingBookingModal() {
  const dispatch = useDispatch();
  // Undefined for an empty list, which the check after the hooks turns into no card at all.
  const [booking] = useSelector(selectUpcomingBookings);
  const { top } = useSafeAreaInsets();
  // `void` drops the result of the dispatch, so the callers get nothing back to wait for.
  const close = () => void dispatch(closeUpcomingNotice());

  const x = useSharedValue(0);
  const y = useSharedValue(0);
  const opacity = useSharedValue(1);
  const pan = usePanGesture({
    minDistance: SWIPE_THRESHOLD,
    onUpdate: (event) => {
      'worklet';
      // The translation counts from the start of the gesture, not from the last event, so it is
      // assigned and not added: 40 to the right and 5 up gives x = 40 and y = -5.
      x.value = event.translationX;
      y.value = event.translationY;
    },
    // Runs when an active pan ends. The distance and direction are not checked again, since
    // passing the threshold was enough.
    onDeactivate: () => {
      'worklet';
      // The callback of `withTiming` runs on the UI thread, where the store can't be used, hence
      // `scheduleOnRN`. Closing waits for the 150 ms, because the card would otherwise vanish
      // before it has faded.
      opacity.value = withTiming(0, { duration: 150 }, () => scheduleOnRN(close));
    },
  });
  const following = useAnimatedStyle(() => ({
    opacity: opacity.value,
    transform: [{ translateX: x.value }, { translateY: y.value }],
  }));

  // Has to stay below the hooks: returning earlier would change their number between renders,
  // which React doesn't allow.
  if (!booking) return null;
  const colors = Colors.colors;
  return (
    <GestureDetector gesture={pan}>
      <Animated.View
        accessible
        accessibilityActions={[{ name: 'dismiss', label: strings('Label.close') }]}
        onAccessibilityAction={close}
        style={[stationsStyles(colors).card, styles(colors).card, { top: top + TOP }, following]}
      >
        <ItemUpcomingBooking booking={booking} />
      </Animated.View>
    </GestureDetector>
  );
}

/** Two lines at most: on a short phone the side buttons begin right below. */
function ItemUpcomingBooking({ booking }: { booking: Booking }) {
  // Comes from the pick-up station. If it is empty, the second line is left out and the card keeps
  // its minimum height.
  const street = streetOf(stationsOf(booking, useSelector(selectBranches)).pickUp);
  const { startTime } = booking;
  // Compares calendar days by the app's clock, not hours: at 23:00 a booking for 01:00 is two
  // hours away but shows its date instead of "today".
  const isToday = dayjs(startTime).isSame(now(), 'day');
  const colors = Colors.colors;
  const s = styles(colors);
  return (
    <>
      <View style={s.tile}>
        <Icon name="calendar" size={24} color={inkOn(colors.BLUE_200)} />
      </View>
      <View style={s.texts}>
        <View style={s.head}>
          <Title numberOfLines={1} adjustsFontSizeToFit style={s.title}>
            {strings('Bookings.upcomingBooking.title')}
          </Title>
          <Text style={s.day}>
            {isToday
              ? strings('Bookings.today')
              : getFormattedDate(startTime, strings('DateFormat.dmy'))}
          </Text>
        </View>
        {street ? (
          <Text numberOfLines={1} style={s.street}>
            {street}
          </Text>
        ) : null}
      </View>
    </>
  );
}

/**
 * In the head the title may shrink and the day may not, so on a narrow card the title gets smaller
 * while the day stays readable.
 */
const styles = createStyles((colors) => ({
  card: {
    position: 'absolute',
    alignSelf: 'center',
    width: '90%',
    minHeight: 70,
    padding: 12,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 12,
    userSelect: 'none',
  },
  tile: {
    width: 46,
    height: 46,
    borderRadius: corners.control,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.BLUE_200,
  },
  texts: { flex: 1, gap: 2, alignItems: 'flex-start' },
  head: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'baseline',
    justifyContent: 'space-between',
    gap: 8,
  },
  title: { flexShrink: 1 },
  street: { color: faintInk(colors) },
  day: { flexShrink: 0, fontWeight: '600' },
}));
