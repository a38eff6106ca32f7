/*
 * Checks that reserving, cancelling and riding work while the phone's clock disagrees with the
 * sandbox's. The page's clock is set three hours off before the sign-up and jumps to the other
 * side during a reservation, and the countdown must not notice either. What the page shows is
 * compared with the rentals that the sandbox holds.
 */
import { createCity } from '../sandbox/city/city.ts';
import { CENTRE } from '../sandbox/city/geometry.ts';
import { createRentals } from '../sandbox/rentals/rentals.ts';
import { HOUR } from '../sandbox/server/clock.ts';
import { expect, test } from './fixtures.ts';
import { button, shown, tapPin } from './page.ts';
import { signIn, signUp } from './signIn.ts';
import { choosePicture, sampleRider } from './street.ts';

const VEHICLE = 1001;

test.use({ permissions: ['geolocation'], geolocation: CENTRE });

for (const hours of [3, -3]) {
  test(`a rider with a phone's clock that is off by ${hours} hours, and then by ${-hours}, rides as usual`, async ({
    page,
    sandbox: { world, clock },
  }) => {
    // Counts from the sandbox's time, not from the phone's last setting: going from 3 to -3 is a
    // jump of six hours.
    const setPhone = (ahead: number) => page.clock.setSystemTime(clock.now() + ahead * HOUR);
    const held = () => world.use(createRentals).of(sampleRider(world), ['RESERVATION', 'ACTIVE']);
    const timer = page.getByRole('timer');
    world.settings.set('rental', { cancelReservationConfirmation: true });
    const { vehicles } = world.use(createCity);
    vehicles.setTraffic(false);
    vehicles.place(VEHICLE, [CENTRE.longitude, CENTRE.latitude]);
    await page.addInitScript(() => localStorage.setItem('newslettersChecked', 'true'));

    await setPhone(hours);
    await signUp(page, world);
    // Makes the page forget the sign-up, so that signing in is tried with the wrong clock too.
    await page.evaluate(() => localStorage.clear());
    await signIn(page, world);

    await tapPin(page, button(page, 'Reservation'), 392);
    await button(page, 'Reservation').click();
    // Less than a minute of the countdown has passed. Reckoned with the phone's own time, it would
    // be 180 minutes off.
    await expect(timer).toHaveText(/^14:\d\d$/);
    await button(page, 'Cancel reservation').click();
    await button(page, 'Yes').click();
    await expect(timer).toHaveCount(0);
    await expect.poll(held).toEqual([]);

    await button(page, 'Reservation').click();
    await expect(timer).toHaveText(/^14:\d\d$/);
    await setPhone(-hours);
    await expect(timer).toHaveText(/^14:\d\d$/);
    await button(page, 'Rent').click();
    await expect(button(page, 'Park')).toBeEnabled();
    await expect(shown(page, /^\d min$/).first()).toBeVisible();
    await button(page, 'Park').click();
    await expect(button(page, 'Drive')).toBeEnabled();

    await button(page, 'Stop Rental').click();
    await choosePicture(page);
    await expect(shown(page, 'Rate your ride')).toBeVisible();
    await expect.poll(held).toEqual([]);
  });
}
