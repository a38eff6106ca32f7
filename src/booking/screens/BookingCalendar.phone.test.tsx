/*
 * Checks that the calendar of an edited booking asks for availability with that booking's id as
 * the one to exclude.
 */
import { network } from '@/core/client/network';
import type { Booking } from '@/core/records/booking';
import { show } from '@/testing/show';
import { changeBooking } from '../store/flows';
import { BookingCalendar } from './BookingCalendar';

test('when a booking is edited, its own days count as free', async () => {
  // The promise never settles, so only the arguments of the request matter. `\W+` in the pattern
  // skips the JSON quotes and colon before the 7.
  const get = jest.spyOn(network, 'get').mockReturnValue(new Promise(() => {}));
  const [startTime, endTime] = ['2030-01-01T10:00:00Z', '2030-01-02T10:00:00Z'];
  const booking = { id: 7, state: 'APPROVED', startTime, endTime } as Booking;
  await show(<BookingCalendar />, { actions: [changeBooking(booking, { id: 21 })] });
  expect(JSON.stringify(get.mock.calls)).toMatch(/availability.*excludeBookingId\W+7/);
});
