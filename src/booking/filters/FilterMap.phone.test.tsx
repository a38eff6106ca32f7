/*
 * Checks the timing of the place search through the whole filters screen. The search is replaced
 * by promises that the test answers by hand, and fake timers stand in for the typing pause, so
 * answers can arrive in a chosen order.
 */
import { act, fireEvent, screen } from '@testing-library/react-native';
import { NavigationService } from '@/core/navigation';
import type { PlaceResult } from '@/core/records/booking';
import { selectBookingFilters } from '@/map/store/selectors';
import { show } from '@/testing/show';
import { BookingFilters } from '../screens/BookingFilters';

/**
 * Holds the resolver of each search under its text. The keys also record which texts were searched
 * for, in order of their first search.
 */
const mockSearches = new Map<string, (places: PlaceResult[]) => void>();
jest.mock('./placeSearch', () => ({
  geocodingService: (_state: unknown, text: string) =>
    new Promise((answer) => mockSearches.set(text, answer)),
}));

test("only typed text is searched for, and only the results for the field's present text are shown", async () => {
  jest.useFakeTimers();
  jest.spyOn(NavigationService, 'navigate').mockImplementation();
  const store = await show(<BookingFilters />);
  const type = (text: string) =>
    fireEvent.changeText(screen.getByLabelText('Pick up & drop off'), text);
  const pause = (time = 1000) => act(async () => jest.advanceTimersByTime(time));
  const answer = (text: string, ...names: string[]) =>
    act(async () =>
      mockSearches.get(text)?.(
        names.map((name) => ({ id: name, place_name: name, center: [1, 2] })),
      ),
    );

  // 900 ms is shorter than the typing pause of 1000 ms, so "L" is replaced by "La" before its
  // search starts.
  await type('L');
  await pause(900);
  await type('La');
  await pause();
  await type('Li');
  await pause();
  // The answers come in reverse order: the late one for "La" must not replace the results for
  // "Li".
  await answer('Li', 'Linden Gate', 'Lindmere');
  await answer('La', 'Lantern Square');
  expect(screen.queryByText('Lantern Square')).toBeNull();

  await pause();
  // A result is chosen before the pause for "Lin" is over, which must cancel that search.
  await type('Lin');
  await fireEvent.press(screen.getByText('Lindmere'));
  await fireEvent.press(screen.getByText('Search'));
  expect(selectBookingFilters(store.getState()).map).toMatchObject({ id: 'Lindmere' });
  await pause();
  await type('Harrow');
  await fireEvent.press(screen.getByLabelText('Clear the place'));
  await pause();
  await type(' ');
  await pause();
  expect([...mockSearches.keys()]).toEqual(['La', 'Li']);
  jest.useRealTimers();
});
