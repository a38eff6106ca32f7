/*
 * Wraps the booking calendar in a nested native stack with a single step, which supplies the safe
 * area, the title and the close button. The calendar itself stays free of them.
 */
import type { NavigatorScreenParams } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { SafeAreaView } from 'react-native-safe-area-context';
import { FIRST_SECTION } from '@/core/constants';
import type { Begun } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { useLooks } from '@/ui/theme/useLooks';
import { ScreenHeader } from '../components/ScreenHeader';
import { stepStyles, useBookingStep } from '../components/Step';
import { BookingCalendar } from './BookingCalendar';

/**
 * `undefined` means that the step takes no parameters.
 */
type Screens = { BookingCalendar: undefined };

/**
 * Merges this navigator into the app's shared route types, so that `navigate('BookingStack', {
 * screen: 'BookingCalendar' })` is type-checked. The parameters may also be left out.
 */
declare module '@/core/navigation/params' {
  interface RouteParams {
    BookingStack: NavigatorScreenParams<Screens> | undefined;
  }
}

/**
 * Created once at module level; a navigator made during render would be a new component each time
 * and lose its state.
 */
const Stack = createNativeStackNavigator<Screens>();

// Other screens have `begun` in their row of `routes.ts`.
const options = { headerShown: false, begun: 'work' satisfies Begun };

export const BookingStack = () => (
  <Stack.Navigator screenOptions={options}>
    <Stack.Screen name="BookingCalendar" component={CalendarStep} />
  </Stack.Navigator>
);

function CalendarStep() {
  // Marks this as the first section of the flow and gives the handler for the close button.
  const closeBooking = useBookingStep(FIRST_SECTION);
  useLooks(); // nothing else redraws the screen of a nested navigator
  return (
    <SafeAreaView style={stepStyles(Colors.colors).screen}>
      <ScreenHeader
        title={strings('Booking.scheduleYourBooking')}
        onRightButtonPress={closeBooking}
      />
      <BookingCalendar />
    </SafeAreaView>
  );
}
