/*
 * Walks through booking a vehicle for three tenants and takes a look at each screen on the way,
 * from the calendar to the confirmed booking. The sandbox world decides what the page meets: a
 * tour arranges an answer first, then takes the step that asks for it. Most looks follow a wait
 * for a text or a dialog, so that the screen has arrived before it is captured. Steps build on
 * each other within a tour, so moving one changes the screen on which the next button is searched.
 */
import { addBookings, VAN } from '../../sandbox/bookings/due.fixture.ts';
import { GROUP_MEMBER } from '../../sandbox/business/samples.ts';
import { LANTERN_SQUARE, openStation, placeOf } from '../booking.ts';
import { button, pressAll, shown } from '../page.ts';
import { enter } from '../stations.ts';
import { sampleRider } from '../street.ts';
import { passCalendar, pressDay, see, seeWaiting, travelPersonally } from './bookingSteps.ts';
import { expect, tour } from './tour.ts';

const GUILD_SQUARE = 23;
const UNIVERSITY = 24;
/**
 * The first tour lets this path fail, then return an empty list, then answer late, to reach three
 * states of the same screen.
 */
const OFFERS = '/bookings/available-categories';

tour.use({ permissions: ['geolocation'], geolocation: placeOf(LANTERN_SQUARE) });

tour('a booking in few steps', async ({ page, sandbox: { world }, look }) => {
  await enter(page, world);
  // Has to be arranged before the station opens, because the calendar asks for the availability at
  // once.
  world.answers.arrange({ path: '/bookings/availability', hang: true });
  await openStation(page, GUILD_SQUARE);
  await see(page, 'Schedule your booking');
  await seeWaiting(page);
  await look('booking/calendar-loading');

  // Opening the station anew leaves the waiting calendar behind. The next step presses enabled
  // days, so it relies on the availability being answered this time.
  await openStation(page, GUILD_SQUARE);
  // Takes the days two and four days from now. The step ends by waiting for the choice of trip, so
  // the look needs no wait of its own.
  await passCalendar(page, 2, 4);
  await look('booking/type');
  // Set before the trip is chosen, since the "Next step" at the end of that choice is what loads
  // the offers.
  world.answers.arrange({ path: OFFERS, status: 500, body: {} });
  await travelPersonally(page);
  await see(page, 'Try again');
  await look('booking/vehicles-failed');
  world.answers.arrange({ path: OFFERS, status: 200, body: [] });
  await button(page, 'Try again').click();
  await see(page, 'Unfortunately there are no vehicles available at the chosen time');
  await look('booking/vehicles-empty');
  // Gives a delay but no status or body. The twelve seconds leave time for the look at the waiting
  // screen, and afterwards the vehicles appear without another press.
  world.answers.arrange({ path: OFFERS, delay: 12_000 });
  // Going back one step and forward again makes the page ask for the offers once more.
  await pressAll(page, 'Back', 'Next step');
  await seeWaiting(page);
  await look('booking/vehicles-loading');
  await see(page, 'Different Location');
  await look('booking/vehicles');

  await button(page, 'Station information').click();
  // A click fails when several elements match, so this needs exactly one collapsed button in the
  // dialog. Opening it reveals the weekdays.
  await page.getByRole('dialog').getByRole('button', { expanded: false }).click();
  await see(page, 'Sunday');
  await look('booking/station');
  await page.keyboard.press('Escape');
  await button(page, 'Different Location').click();
  await see(page, 'DIFFERENT LOCATION');
  await look('booking/alternative');
  // Searched within the dialog, so that a "Select" on the page behind it can't be meant.
  await page.getByRole('dialog').locator(button(page, 'Select')).click();
  await see(page, 'Summary');
  await look('booking/summary');
  await button(page, 'Location guidelines').click();
  // Waits for the summary to go instead of for a text of the guidelines. Without this the look
  // could still catch the summary.
  await expect(shown(page, 'Summary')).toBeHidden();
  await look('booking/guidelines');
  await pressAll(page, 'Back', 'Confirm');
  await see(page, 'You have successfully booked');
  await look('booking/booked');
});

tour.describe(() => {
  tour.use({ tenant: 'harbour' });

  tour('a business booking with every step', async ({ page, sandbox: { world }, look }) => {
    // Stays undefined if no sample rider has this address, and is then passed on like that.
    const member = world.sampleRiders.find(({ email }) => email === GROUP_MEMBER);
    await enter(page, world, member);
    // 36 * 60 is 2160 minutes, a day and a half. Before noon that falls on tomorrow, later on the
    // day after, so in both cases on one of the two days chosen below.
    addBookings(world, sampleRider(world), { vehicleCategoryId: VAN, inMinutes: 36 * 60 });
    await openStation(page, LANTERN_SQUARE);
    await passCalendar(page, 1, 2);
    await shown(page, 'Business trip').click();
    await page
      .getByRole('textbox', { name: 'Reason' })
      .fill('Taking the stand and forty boxes of catalogues to the trade fair in Lindmere');
    await look('booking/type-business');
    // The same screen once more. Filling has left the focus in the text field, which suits a look
    // with the keyboard.
    await look('booking/type-typing', { keyboard: true });
    await button(page, 'Next step').click();
    await page.getByRole('button', { expanded: false }).first().click();
    await see(page, 'Not available');
    await look('booking/vehicles-note');

    // Arranged before a vehicle is selected, although the failure shows only after "Next". It is
    // thus in place whenever the additions are asked for.
    world.answers.arrange({ path: '/rentals/additions', status: 500, body: {} });
    await button(page, 'Select').first().click();
    await see(page, 'FEATURES');
    await look('booking/features');
    await page.getByRole('tab').last().click();
    await look('booking/description');
    await button(page, 'Next').click();
    await see(page, 'Try again');
    await look('booking/additions-failed');
    world.answers.arrange({ path: '/rentals/additions', status: 200, body: [] });
    await button(page, 'Try again').click();
    await see(page, 'There are no additions for this vehicle');
    await look('booking/additions-empty');
    await button(page, 'Back').click();
    await see(page, 'FEATURES');
    // Returns to the vehicles and comes forward again, so that the additions are loaded anew. The
    // checkboxes below need a list that isn't empty.
    await pressAll(page, 'Back', 'Select', 'Next');
    // A click scrolls to its target if needed, so ending with the first checkbox brings the start
    // of the list back into view.
    await page.getByRole('checkbox').last().click();
    await page.getByRole('checkbox').first().click();
    await look('booking/additions');
    await button(page, 'Next').click();
    await see(page, 'Summary');
    await look('booking/summary-full');
    await button(page, 'Features').click();
    await expect(page.getByRole('dialog')).toBeVisible();
    await look('booking/summary-features');
    await page.keyboard.press('Escape');
    // Books the vehicle, closes the message and opens the new booking for editing, which begins at
    // the calendar again.
    await pressAll(page, 'Confirm', 'OK', 'Edit');
    await passCalendar(page, 1, 2);
    await look('booking/type-edit');
  });
});

tour.describe(() => {
  tour.use({ tenant: 'nightline' });

  tour('a station that is much in demand', async ({ page, sandbox: { world }, look }) => {
    await enter(page, world);
    await openStation(page, UNIVERSITY);
    await see(page, 'Partly available');
    await look('booking/calendar');
    // The days are pressed one by one because passCalendar would go on to the next step, and the
    // look at the times has to come before that.
    await pressDay(page, 7);
    await pressDay(page, 9);
    await see(page, 'Return time');
    await look('booking/times');
    await button(page, 'Next step').click();
    await travelPersonally(page);
    await see(page, 'Requirements');
    await look('booking/vehicles-gross');
  });
});
