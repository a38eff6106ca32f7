/*
 * Follows business groups from both sides: owners found one and give it payment methods, and a
 * member rides at its expense, leaves it and asks to join again. Presses and text go through the
 * page, whereas colleagues, time and starting conditions are set directly in the sandbox. Outcomes
 * are checked on the screen and also in the sandbox's own objects or recorded requests, so a
 * screen that merely looks right isn't enough.
 */
import { createGroups } from '../sandbox/business/groups.ts';
import { GROUP_MEMBER, sampleGroup } from '../sandbox/business/samples.ts';
import { createCity } from '../sandbox/city/city.ts';
import { createCharges } from '../sandbox/payments/charges.ts';
import { createRentals } from '../sandbox/rentals/rentals.ts';
import { askAs } from '../sandbox/server/ask.fixture.ts';
import { createTutorials } from '../sandbox/tenants/tutorials.ts';
import { expect, test } from './fixtures.ts';
import { leaveAndReturn } from './foreground.ts';
import { button, tapPin } from './page.ts';
import { goodCard, saveInCardSheet, typeCard } from './paymentGate.ts';
import { handsOn, signIn } from './signIn.ts';
import { bodiesOf } from './street.ts';
import { roundOfPolls } from './time.ts';

test('an owner founds a group, adds a card, admits a colleague by the link in an e-mail and deletes the group', async ({
  page,
  sandbox,
}) => {
  const { world } = sandbox;
  const hands = handsOn(page);
  const { press, type, see } = hands;
  const owner = await signIn(page, world);
  // A copy, since the list itself may change: the group's card must not turn up among the owner's
  // own sources.
  const ownSources = [...owner.paymentSources];

  await page.goto('/wallet');
  await press('Business');
  await press('Get Started');
  await type('Business Email', 'office@north-star');
  await press('Next');
  await see('Invalid Email');
  await press('OK');
  await type('Business Email', 'office@north-star.example');
  await press('Next');

  await press('Add payment method');
  await press('Credit Card');
  await saveInCardSheet(hands, goodCard);
  await see(/payment method ending in 4242 for business trips\.$/);
  await press('Create Account');
  const group = world.use(createGroups).list().at(-1);
  expect(group?.paymentSources).toHaveLength(1);
  expect(owner.paymentSources).toEqual(ownSources);

  // The colleague asks to join through the server, without a page of their own. The owner hears of
  // it by e-mail, and the first link in it is opened next.
  await askAs(() => sandbox)(1, 'POST', `/groups/${group?.code}/join`, {});
  const [acceptLink = ''] = world.outbox.last(owner.customer.email)?.text.match(/http\S+/) ?? [];
  await page.goto(acceptLink);
  await see('jonas@velmora.example wants to join your business account North Star');
  // Opening the link merely asks. The PATCH is sent once the owner presses Accept, and the count
  // further down is still one after the app was left and opened again.
  expect(world.record.list({ method: 'PATCH' })).toEqual([]);
  await press('Accept');
  await see('Successfully accepted group request');
  await press('OK');
  await leaveAndReturn(page, 3);
  expect(group?.members.size).toBe(1);

  await button(page, /^Business ACTIVE/).click();
  await see(group?.code ?? '');
  expect(world.record.list({ method: 'PATCH' })).toHaveLength(1);
  await press('Delete group');
  await press('YES');
  await hands.seeButton('Business');
  expect(group?.isDeleted).toBe(true);
});

test.describe('an owner without a payment method of their own', () => {
  test.use({ tenant: 'harbour' });

  test('comes back to the group from PayPal and from the bank', async ({
    page,
    sandbox: { world, clock },
  }) => {
    const hands = handsOn(page);
    const { press, see, seeButton } = hands;
    world.use(createTutorials).replace([]);
    const owner = await signIn(page, world);
    const group = world.use(createGroups).add(owner, 'office@north.example');
    owner.paymentSources.length = 0;
    owner.customer.paymentState = 'PUSH_COMPLETED';
    // Whichever way a source was added, the rider has to land in the group's choice of payment
    // again.
    const comeBack = async () => {
      await see('Payment source added');
      await press('OK');
      await see('Choose payment for Business');
    };

    await page.goto('/wallet?openBusiness=true');
    await press('Add');
    await press('Add payment method');
    await hands.confirmPage?.(() => press('PayPal'));
    await comeBack();
    clock.advance(7000);
    await see(/default business payment method for business trips\.$/);
    await press('Create Account');

    await button(page, /^Business ACTIVE/).click();
    await press('Switch');
    await press('Add payment method');
    await press('Credit Card');
    // Unlike `goodCard` in the first test, this card is confirmed on a page of its own, as PayPal
    // is.
    await typeCard(hands, { ...goodCard, number: '4000 0000 0000 3220' });
    await hands.confirmPage?.(() => press('Add Credit Card'));
    await comeBack();
    await seeButton('Details of **** 3220');
    await expect(button(page, 'Create Account')).toBeHidden();
    await press('Add payment method');
    await press('Apple Pay');
    await press('Pay');
    await comeBack();
    // PayPal, the card and Apple Pay make three. The list is polled, as a press can return before
    // the server has dealt with it.
    await hands.until(() => group.paymentSources.length === 3);
    expect(owner.paymentSources).toEqual([]);
    // PayPal's entry goes by the owner's e-mail address. The default source is the first in the
    // list, and once 3220 is deleted, 9012 is what Apple Pay left.
    await press(`Details of ${owner.customer.email}`);
    await press('Make default');
    await hands.until(() => group.paymentSources[0]?.type === 'PAYPAL');
    await press('Details of **** 3220');
    await press('Delete Payment Source');
    await hands.until(() => group.paymentSources.length === 2);
    expect(group.paymentSources).toMatchObject([{ type: 'PAYPAL' }, { last4: '9012' }]);
  });
});

test.describe('a member', () => {
  const place = { latitude: 48.2067034, longitude: 16.3701653 };
  test.use({ permissions: ['geolocation'], geolocation: place });

  test("rides at the group's expense, leaves by the link in an e-mail and asks to join again", async ({
    page,
    sandbox: { world, clock },
  }) => {
    await page.clock.install();
    const { press, see } = handsOn(page);
    const { vehicles } = world.use(createCity);
    const rentals = world.use(createRentals);
    vehicles.setTraffic(false);
    vehicles.place(1001, [place.longitude, place.latitude]);
    const rider = await signIn(
      page,
      world,
      world.sampleRiders.find(({ email }) => email === GROUP_MEMBER),
    );
    const balance = rider.balanceInCents;
    // Free minutes could cover the one-minute ride and leave nothing to charge to the group.
    rentals.setFreeMinutes(rider.id, 0);

    await tapPin(page, button(page, 'Reservation'), 392);
    await page.getByRole('radio', { name: 'Business' }).click();
    await press('Reservation');
    await press('Buy time');
    await press('Buy');
    await press('No');
    await expect(page.getByRole('timer')).toBeVisible();
    const payer = { type: 'BUSINESS', userGroupCode: sampleGroup.code };
    // Exactly two requests are expected, and both must name the group as payer: the reservation,
    // and the purchase that adds 15 minutes.
    expect(bodiesOf(world, '/rentals')).toMatchObject([
      payer,
      { ...payer, paidReservationMinutes: 15 },
    ]);
    const id = rentals.of(rider, ['RESERVATION'])[0]?.id ?? 0;
    // The ride itself is run in the sandbox: it starts, lasts 60,000 ms and ends, which leads to a
    // single charge.
    rentals.operate(rider, id, { operationType: 'START' });
    clock.advance(60_000);
    rentals.operate(rider, id, { operationType: 'END' });
    expect(world.use(createCharges).list(rider.id)).toMatchObject([
      { paidBy: 'card-group-sample' },
    ]);
    expect(world.outbox.last(sampleGroup.email)?.subject).toBe('Your receipt');
    expect(rider.balanceInCents).toBe(balance);

    // A function, so that each check reads the record anew: nothing before YES, one request after
    // it, and still one after the app was left and opened again.
    const leaves = () => world.record.list({ path: `/groups/${sampleGroup.code}/leave` });
    await page.goto(`/leaveBusiness?code=${sampleGroup.code}`);
    await see('Are you sure you want to leave the business group?');
    expect(leaves()).toEqual([]);
    await press('YES');
    await see('You have successfully left the group');
    await press('OK');
    // The rider is a member again: if the app followed the link a second time, it would ask again.
    world.use(createGroups).withCode(sampleGroup.code).members.add(rider);
    await leaveAndReturn(page, 3);
    await roundOfPolls(page, world);
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
    expect(leaves()).toHaveLength(1);
    // Undoes the membership added above, so that the rider asks to join as an outsider.
    world.use(createGroups).withCode(sampleGroup.code).members.delete(rider);

    await page.goto('/joinBusiness?code=lang42');
    await expect(button(page, 'Next')).toBeEnabled();
    expect(world.record.list({ path: '/groups/*/join' })).toEqual([]);
    const { code, name } = sampleGroup;
    const body = [{ code, name, approvalState: 'REQUESTED' }];
    // This fixed list also has to answer after the `goto` below. What is REQUESTED here shows as
    // PENDING in the wallet.
    world.answers.arrange({ path: '/groups', method: 'GET', body, times: 0 });
    await press('Next');
    await see(/^Your request to join/);
    await press('OK');
    await button(page, /^Business PENDING/).click();
    await expect(button(page, 'Leave group')).toBeVisible();
    await page.goto('/wallet?openBusiness=true');
    await expect(button(page, 'Leave group')).toBeVisible();
    // The code from the link, `lang42`, is sent in capitals. Opening the business page again must
    // not ask a second time.
    expect(world.record.list({ path: '/groups/LANG42/join' })).toHaveLength(1);
  });
});
