/*
 * Runs the payer step for an edited business booking in a real navigator and checks what becomes
 * of its reason. A reason that the booking already has can't be changed, while a missing one can
 * be entered and corrected. The second mount, on the state left by the first, checks that the
 * field is still open or locked as before.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { screen, userEvent } from '@testing-library/react-native';
import type { Booking } from '@/core/records/booking';
import type { BusinessMembership } from '@/core/records/business';
import { getAllBusinessesSuccess } from '@/profile/business/store/actions';
import { press } from '@/testing/press';
import { show } from '@/testing/show';
import { freshState } from '@/testing/state';
import { changeBooking } from '../store/flows';
import { ChooseBookingType } from './ChooseBookingType';

const Stack = createNativeStackNavigator();

// Columns: the end of the test's name, the reason the booking has at the start, and the reason
// expected in the draft after both entries.
test.each([
  ['keeps its reason', 'Fair', 'Fair'],
  ['without a reason can be given one, which can still be corrected on the way back', '', 'Trip'],
])('an edited booking %s', async (_, reason, expected) => {
  // The booking and the membership share this code, which is what makes the business option
  // selected and its reason field visible.
  const group = { code: 'LANG42' };
  const booking = { id: 1, rentalType: 'BUSINESS', group, reason } as Booking;
  const state = freshState();
  // With a required reason, the button stays disabled while the field is empty.
  state.auth.settings.booking.reason.businessUser = 'required';
  const memberships = [group as BusinessMembership];
  const given = [
    getAllBusinessesSuccess({ ...state.business.getAllBusinesses, memberships }),
    changeBooking(booking, { id: 21 }),
  ];
  const steps = (
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="ChooseBookingType" component={ChooseBookingType} />
      </Stack.Navigator>
    </NavigationContainer>
  );
  const store = await show(steps, { state, actions: given });
  const enter = async (text: string) => {
    await userEvent.paste(screen.getByLabelText('Reason'), text);
    await press('Next step');
  };
  // The first entry is a typo, and the second corrects it on the same mounted screen, after the
  // draft already holds "Tripp". For "Fair" the field isn't editable, so neither entry gets in.
  await enter('Tripp');
  await enter('Trip');
  expect(store.getState().map.bookingData.reason).toBe(expected);

  // "Edit" in the summary opens the steps anew.
  await screen.unmount();
  // In the second row the draft now holds "Trip", yet the field must remain editable: what counts
  // is the reason of the booking being edited, not that of the draft.
  await show(steps, { state: store.getState() });
  expect(screen.getByLabelText('Reason').props.editable).toBe(!reason);
});
