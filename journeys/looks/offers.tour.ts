/*
 * Walks through what a rider can buy and hold: memberships, ride passes, credit packages, vouchers
 * and promotions, along with the balance history and prices. The shared steps sign a sample rider
 * in and press through the app, while the tours prepare the sandbox world by adding a payment
 * source, moving the clock or replacing offers. Such changes come before the sign-in, or are
 * followed by something that makes the app load again. The last blocks repeat some screens with
 * long names and with another tenant.
 */
import { createAccounts } from '../../sandbox/wallet/accounts.ts';
import { creditPackages, ridePasses } from '../../sandbox/wallet/catalogue.ts';
import { riderNamed } from '../../sandbox/wallet/wallet.fixture.ts';
import { leaveAndReturn } from '../foreground.ts';
import { follow, shown } from '../page.ts';
import { CATEGORY } from '../street.ts';
import { fixedBlue, fixedRed, LONG_ACCOUNT, stepsOn } from './money.ts';
import { choose, inTheCentre } from './street.ts';
import { expect, tour } from './tour.ts';

tour.use(inTheCentre);

tour('memberships', async ({ page, sandbox, look }) => {
  const { signInAs, press, tap, see, seeButton, closeAlert } = stepsOn(page, sandbox.world);
  await signInAs('Mia');
  await press('Menu', 'Wallet', 'Membership');
  await seeButton('Get Started');
  await look('offers/membership');
  await press('Get Started');
  await see('INCLUDES:');
  await look('offers/plans');
  await tap('First of month');
  await press('Become a member');
  await seeButton('Buy');
  await look('offers/plan-buy', { except: [fixedBlue] });
  await press('Buy');
  await closeAlert();
  // Waits for the wallet to be back before the tap. The tap takes the last visible text that fits,
  // and on the old screen that could be another "Membership".
  await see('Pay as you go');
  await tap('Membership');
  await see('Next bill');
  await look('offers/member', { except: [fixedBlue, fixedRed] });
  await press('Cancel Membership');
  // Takes the label in English or in German. The anchors keep out longer texts that merely contain
  // the word.
  await see(/^(EXPIRING|LÄUFT AUS)$/);
  await look('wallet/hub-expiring');
  await tap('Membership');
  await seeButton('Reactivate membership');
  await look('offers/member-expiring', { except: [fixedBlue] });
});

tour('a membership that has ended', async ({ page, sandbox: { world }, look }) => {
  const { signInAs, press, tap, see, closeAlert } = stepsOn(page, world);
  await signInAs('Mia');
  await press('Menu', 'Wallet', 'Membership', 'Get Started');
  await tap('Weekly');
  await press('Become a member', 'Buy');
  await closeAlert();
  await see('Pay as you go');
  await tap('Membership');
  await press('Cancel Membership');
  await see(/^(EXPIRING|LÄUFT AUS)$/);
  // Moves the sandbox on by 8 days, one more than the week that was bought, so the cancelled
  // membership has run out.
  world.clock.advance(8 * 86_400_000);
  // The open app doesn't notice that the sandbox's clock has moved. Going to the background and
  // back comes first, so that it can catch up.
  await leaveAndReturn(page);
  // Repeats the check until the label is gone, and so waits for the refreshed wallet.
  await expect(shown(page, /^(EXPIRING|LÄUFT AUS)$/)).toHaveCount(0);
  await look('wallet/hub-ended');
});

tour('a pass is bought', async ({ page, sandbox, look }) => {
  const { signInAs, press, tap, see, seeButton } = stepsOn(page, sandbox.world);
  // Put in front of the sources that Mia already has, and before she signs in, so that the app
  // loads it as the first one.
  riderNamed(sandbox.world, 'mia').paymentSources.unshift({
    id: 'paypal',
    type: 'PAYPAL',
    owner: LONG_ACCOUNT,
  });
  await signInAs('Mia');
  await press('Menu', 'Ride Pass');
  await see('Day pass');
  await look('offers/passes');
  await tap('Day pass');
  await seeButton('Buy');
  await look('offers/pass');
  await press('Buy');
  await seeButton('Confirm');
  // The name of a long account is cut.
  await look('offers/pass-buy', { except: [fixedBlue, /^cut: "maximiliane/] });
  await press('Confirm');
  await see('Your ride pass is ready. It counts from your next ride.');
  await look('offers/pass-thanks');
  await press('OK');
  await see('View other Ride passes');
  await look('offers/pass-bought');
});

tour('what a rider holds', async ({ page, sandbox, look }) => {
  const { signInAs, press, tap, see, seeButton, type, closeSheet } = stepsOn(page, sandbox.world);
  await signInAs('Vera');
  await press('Menu', 'Wallet', 'Balance History');
  await see(/-€1\.90$/);
  await look('offers/history');
  await press('Close');
  // The digit after the word is the count, as in "Vouchers 3", and tells this entry from a bare
  // title.
  await press(/^(Vouchers|Gutscheine) \d/);
  await see('Free unlocks');
  await look('offers/vouchers');
  // The name is what gets tapped and the kind goes into the look's name, so "Gift card" gives
  // offers/voucher-endless. Each round closes its sheet, or it would cover the next voucher.
  for (const [name, kind] of Object.entries({ 'Free unlocks': 'rides', 'Gift card': 'endless' })) {
    await tap(name);
    await see('Activation date');
    await look(`offers/voucher-${kind}`);
    await closeSheet();
  }

  await follow(page, 'buyRidePass');
  await see('USED UP');
  await look('offers/passes-held');
  await tap('Month pass');
  await see('Rentals');
  await look('offers/pass-held');

  await follow(page, 'promotions');
  await see('My Promotions');
  await type('Enter the promo / referral code', 'RIDE5');
  // The same screen is looked at twice, first with the space for a keyboard taken away and then in
  // full.
  await look('offers/promotions-typing', { keyboard: true });
  await look('offers/promotions');

  await follow(page, 'referral');
  await seeButton('VERA2GO');
  await look('offers/referral');
});

tour('prices by the length of a ride', async ({ page, sandbox: { world }, look }) => {
  const { signInAs, press, see } = stepsOn(page, world);
  world.settings.set('rental', { extendedPricing: true });
  await signInAs('Mia');
  await choose(page, world, CATEGORY.kickScooter);
  // Finds the price by its shape, two amounts joined by a plus as in "€1.00 + €0.20", so the tour
  // doesn't depend on the figures.
  await press(/€.* \+ €/);
  await see('Pricing');
  await look('offers/prices');
});

tour.describe('long names', () => {
  const LONG = 'Wochenendausflug for families and friends in all of Arvenholm';
  /** The home branch's offers, all with the long name. */
  const renamed = (offers: Record<number, object[]>) => ({
    status: 200,
    body: offers[2]?.map((offer) => ({ ...offer, name: LONG })),
    times: 0,
  });

  tour('of what is for sale', async ({ page, sandbox: { world }, look }) => {
    const { signInAs, press, tap, see, seeButton, restart } = stepsOn(page, world);
    // Only the names are replaced, so the prices of the catalogue still stand and the wait for
    // "€12.00 for €10.80" works.
    world.answers.arrange({ path: '/packages', ...renamed(creditPackages) });
    await signInAs('Mia');
    await press('Menu', 'Packages');
    await seeButton('Add €12.00 for €10.80');
    // With three cards side by side, a long word has to break.
    await look('long/packages', { except: [/^broken word: "Wochenendausflug"/] });

    // Credit packages and ride passes come from the same path. The first answer has to go before
    // the second is arranged, and the restart then makes the app ask again.
    world.answers.clear();
    world.answers.arrange({ path: '/packages', ...renamed(ridePasses) });
    await restart();
    await press('Menu', 'Ride Pass');
    await see(LONG);
    await look('long/passes');
    await tap(LONG);
    await seeButton('Buy');
    await look('long/pass');
    await press('Buy');
    await seeButton('Confirm');
    await look('long/pass-buy', { except: [fixedBlue] });
  });

  tour('of what a rider holds', async ({ page, sandbox: { world }, look }) => {
    const { signInAs, press, see, closeSheet } = stepsOn(page, world);
    const { vouchers } = world.use(createAccounts).of(riderNamed(world, 'vera'));
    // Changes the voucher objects of Vera's account in place, before she signs in, so that her
    // first load already brings the long name.
    for (const voucher of vouchers) voucher.name = LONG;
    await signInAs('Vera');
    await press('Menu', 'Wallet', /^(Vouchers|Gutscheine) \d/);
    await see(/^Wochenendausflug/);
    await look('long/vouchers');
    await shown(page, /^Wochenendausflug/)
      .first()
      .click();
    await see('Activation date');
    await look('long/voucher');
    await closeSheet();

    world.answers.arrange({ path: '/packages', ...renamed(ridePasses) });
    await follow(page, 'buyRidePass');
    await see('USED UP');
    await look('long/passes-held');
    // By now all passes on offer carry the same name, so the text alone no longer picks out one of
    // them.
    await shown(page, LONG).first().click();
    await see('Rentals');
    await look('long/pass-held');

    await follow(page, 'promotions');
    await see('My Promotions');
    await look('long/promotions');
  });
});

tour.describe('harbour', () => {
  tour.use({ tenant: 'harbour' });
  tour('a history in colours of its own', async ({ page, sandbox, look }) => {
    const { signInAs, press, see } = stepsOn(page, sandbox.world);
    await signInAs('Vera');
    await press('Menu', 'Wallet', 'Balance History');
    await see(/-€1\.90$/);
    await look('offers/history-harbour');
  });
});
