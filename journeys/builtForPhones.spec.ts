/*
 * Takes a rider through one whole ride on each of the two platforms, 'android' and 'ios'. The
 * presses go through the hands that `startPhone` returns, and the outcome is read from the
 * sandbox's `world`: an ended rental of the very scooter whose pin was pressed, and no complaints.
 */
import { createRentals } from '../sandbox/rentals/rentals.ts';
import { signInByEmail } from './entrance.ts';
import { expect, test } from './fixtures.ts';
import type { Platform } from './phones/device.ts';
import { startPhone } from './phones/phone.ts';
import { CATEGORY, freeVehicles, sampleRider } from './street.ts';

const platforms: Platform[] = ['android', 'ios'];
for (const platform of platforms) {
  test(`the app built for ${platform} takes a rider from signing in to the end of a ride`, async ({
    sandbox: { url, world },
  }) => {
    const [scooter = 0] = freeVehicles(world, CATEGORY.moped);
    // A rider in a hurry taps the scooter before the app knows who they are.
    const letGo = world.answers.hold({ path: '/customers', method: 'GET', times: 0 });
    const { hands, pressPin, complaints, stop } = startPhone(platform, url);
    await hands.press('Sign in');
    await signInByEmail(hands, world);

    // The pin has to be pressed before `letGo`, while the answer about the rider is still held
    // back.
    await pressPin('vehicles', scooter);
    letGo();
    await hands.press('Reservation');
    await hands.press('Rent');
    await hands.press('Park');
    await hands.press('Stop Rental');
    await hands.press('Take a photo');
    await hands.see('Done');

    const [ride] = world.use(createRentals).of(sampleRider(world), ['ENDED']);
    expect(ride?.vehicle).toMatchObject({ id: scooter });
    expect(complaints).toEqual([]);
    stop();
  });
}
