/*
 * Checks that the booking request contains no extra the rider can't see, and that editing a
 * booking doesn't drop the ones it already has. Each case replays actions through the real
 * reducer, reads the request from the resulting state, then renders the screen on that state and
 * reads it again.
 */
import { NavigationContainer } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { screen } from '@testing-library/react-native';
import type { Booking } from '@/core/records/booking';
import type { RentalAddition } from '@/core/records/rental';
import type { RootState } from '@/core/store/state';
import { openBookingFlow, setBookingData } from '@/map/store/actions';
import { rootReducer } from '@/shell/rootReducer';
import { show } from '@/testing/show';
import { freshState } from '@/testing/state';
import { getBookingAdditions, getBookingAdditionsSuccess } from '../store/actions';
import { changeBooking } from '../store/flows';
import { selectBookingRequest } from '../store/request';
import { AddAdditions } from './AddAdditions';

const Stack = createNativeStackNavigator();

const [bookingStartTime, bookingEndTime] = ['2026-12-28T10:00:00Z', '2026-12-28T12:00:00Z'];
const times = { startTime: bookingStartTime, endTime: bookingEndTime };
const vehicle = { branchId: 21, categoryId: 15 };
/**
 * The same station, category and times as in the booking data, under the names the query uses.
 */
const query = { branchId: 21, vehicleCategoryId: 15, bookingStartTime, bookingEndTime };

/**
 * Only the child seat is shown as a choice: the insurance comes without any price details, and the
 * cleaning is internal.
 */
const offered = [
  { code: 'CHILD_SEAT', name: 'Child seat' },
  { code: 'INSURANCE', name: 'Damage protection', pricingInformation: {} },
  { code: 'CLEANING', name: 'Cleaning', isInternal: true },
] as RentalAddition[];

/**
 * Starts an edit of a booking that holds the extras with these codes; without codes it holds none.
 */
const edit = (...codes: string[]) => {
  const additions = offered.filter(({ code }) => codes.includes(code));
  return changeBooking({ id: 1, branchId: 21, ...times, additions } as Booking, { id: 21 });
};

// The rider may have chosen the extras for another time, at which the insurance had a price.
test.each([
  ['a new booking', openBookingFlow({ station: { id: 21 } }), ['CHILD_SEAT']],
  ['an edit of a booking without them', edit(), ['CHILD_SEAT']],
  ['an edit of one that has them', edit('INSURANCE', 'CLEANING'), offered.map(({ code }) => code)],
])('%s takes no extra that is not shown, and loses none', async (_, open, expected) => {
  // All three are preselected, so whatever is absent from the request was filtered out.
  const preselectedAdditions = offered.map(({ code }) => code);
  const state = [
    open,
    setBookingData({ ...times, vehicle, preselectedAdditions }),
    getBookingAdditions(query),
    getBookingAdditionsSuccess(offered),
  ].reduce<RootState>(rootReducer, freshState());
  // Checked before anything is rendered, so the state alone must give the right request; the same
  // check at the end shows that mounting the screen doesn't change it.
  expect(selectBookingRequest(state)?.additions).toEqual(expected);

  const steps = (
    <NavigationContainer>
      <Stack.Navigator>
        <Stack.Screen name="AddAdditions" component={AddAdditions} />
      </Stack.Navigator>
    </NavigationContainer>
  );
  const store = await show(steps, { state });
  // getByRole throws when several elements match, so this also proves that no other extra has a
  // checkbox.
  expect(screen.getByRole('checkbox')).toHaveAccessibleName(/^Child seat/);
  expect(selectBookingRequest(store.getState())?.additions).toEqual(expected);
});
