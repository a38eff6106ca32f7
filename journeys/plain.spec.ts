import { addBookings } from '../sandbox/bookings/due.fixture.ts';
import { createHandOver } from '../sandbox/bookings/handOver.ts';
import { createCity } from '../sandbox/city/city.ts';
import { card, dayAhead, dayButton } from './booking.ts';
import { expect, test } from './fixtures.ts';
import { button, pressAll, shown, tapPin } from './page.ts';
import { signUp } from './signIn.ts';
import { choosePicture } from './street.ts';

const VEHICLE = 1001;
const place = { latitude: 48.2067034, longitude: 16.3701653 };

test.use({
  tenant: 'plain',
  timezoneId: 'Asia/Tokyo',
  permissions: ['geolocation'],
  geolocation: place,
});

test('with a backend that sends only what it must, a rider signs up, rides, moves a booking and can extend a booked ride', async ({
  page,
  sandbox: { world },
}) => {
  const { vehicles } = world.use(createCity);
  vehicles.setTraffic(false);
  vehicles.place(VEHICLE, [place.longitude, place.latitude]);
  await page.addInitScript(() => localStorage.setItem('newslettersChecked', 'true'));
  const rider = await signUp(page, world);

  await tapPin(page, button(page, 'Reservation'), 392);
  await button(page, 'Reservation').click();
  await pressAll(page, 'Rent', 'Park');
  await expect(button(page, 'Drive')).toBeEnabled();
  await button(page, 'Stop Rental').click();
  await choosePicture(page);
  await expect(shown(page, 'Rate your ride')).toBeVisible();
  // Missing values don't show as a price of 0, and missing texts not as their keys.
  await expect(page.getByText(/[€¥]|undefined|NaN|\b[A-Z]\w+\.\w/)).toHaveCount(0);
  await button(page, 'Done').click();
  await expect(button(page, 'Menu')).toBeVisible();

  world.settings.set('booking', { booking: true });
  const [moved] = addBookings(world, rider, { inMinutes: 3000, additions: ['CHILD_SEAT'] });
  const { start } = moved;
  await page.goto('/bookings?rideType=upcomingRides');
  await button(page, 'Edit').click();
  const day = dayButton(page, await dayAhead(page, 4));
  await day.click();
  await day.click();
  await button(page, 'Next step').click();
  await expect(page.getByRole('radio', { name: /Personal trip/ })).toBeChecked();
  await button(page, 'Next step').click();
  await card(page, 'City car').getByRole('button', { name: 'Select' }).click();
  await pressAll(page, 'Confirm', 'OK');
  expect(moved.start).toBeGreaterThan(start);
  expect(moved.additions).toEqual(['CHILD_SEAT']);

  const [booking] = addBookings(world, rider);
  world.use(createHandOver).pickUp(rider, booking.id);
  await page.goto('/bookings');
  await button(page, 'Choose a list').click();
  await page.getByRole('radio', { name: 'Active Ride' }).click();
  await expect(button(page, 'Extend')).toBeEnabled();
});
