/*
 * Drives the app through its ways of signing in (phone number, Facebook, Google, Zel, a partner
 * link, e-mail) and checks what the backend saw. Each test acts on the page through `handsOn` and
 * then reads the sandbox world behind it: recorded requests, riders, the outbox. The record keeps
 * growing during a test, so a test that signs in twice either clears it in between or expects the
 * requests of both rounds. `signOut` ends on the sign-in screen, which is where the second round
 * starts.
 */
import type { Page } from '@playwright/test';
import { createCity } from '../sandbox/city/city.ts';
import { CENTRE } from '../sandbox/city/geometry.ts';
import { createPhoneCodes } from '../sandbox/signin/phoneCodes.ts';
import { createSocialAccounts } from '../sandbox/signin/socialAccounts.ts';
import type { World } from '../sandbox/world.ts';
import { signInByEmail, typeNumberAndCode } from './entrance.ts';
import { expect, test } from './fixtures.ts';
import { leaveAndReturn } from './foreground.ts';
import { tapPin } from './page.ts';
import { handsOn, passGates, signInScreen } from './signIn.ts';

/**
 * The partner link names this number as its `vehicleId`, so it has to be the vehicle that
 * `placeVehicle` puts on the map.
 */
const VEHICLE = 1001;

/** Puts a vehicle where `tapPin` finds it. */
function placeVehicle(world: World) {
  const { vehicles } = world.use(createCity);
  // `tapPin` touches one fixed point of the screen, so traffic is off before the vehicle gets its
  // place.
  vehicles.setTraffic(false);
  // The position is longitude first, unlike `vehicles.near` in paying.spec.ts, which takes
  // latitude first.
  vehicles.place(VEHICLE, [CENTRE.longitude, CENTRE.latitude]);
}

async function openAccounts(page: Page) {
  await page.goto('/login');
  await handsOn(page).press('Or connect using a social account');
}

/**
 * Needs the screen with the Menu button, so a caller closes an open profile step first. The last
 * press brings up the sign-in screen for the next sign-in.
 */
async function signOut(page: Page) {
  const { press } = handsOn(page);
  await press('Menu');
  await press('Sign Out');
  await press('Sign in');
}

/**
 * Gives the statuses of the recorded requests to one path. An empty list means that the path was
 * not called since the record was last cleared.
 */
const statuses = ({ record }: World, path: string) =>
  record.list({ path }).map(({ status }) => status);

test.describe('where all six steps of the profile are required', () => {
  test.use({ tenant: 'nightline' });

  test('a newcomer signs up by phone, and later signs in with the same number', async ({
    page,
    sandbox: { world },
  }) => {
    const { press, type, see, switchOn, seeButton } = handsOn(page);
    // Italy's +39 in front of the digits typed below, 347 555 0188. The outbox and the riders are
    // searched with this joined form.
    const phone = '+393475550188';
    const code = page.getByRole('textbox', { name: 'Enter the code sent.' });
    // Goes from the sign-in screen to the focused code field and returns the last code sent to
    // this number, or an empty text if there is none. With `isTooSoon` an alert stands before the
    // field and is closed first.
    const askForCode = async ({ isTooSoon = false } = {}) => {
      await press('Enter your phone number');
      await press('Country: Austria +43');
      await type('Type to search', 'ital');
      await page.getByRole('button', { name: 'Italy' }).click();
      // Goes to whatever has the focus, so this also shows that choosing a country leads on to the
      // number field.
      await page.keyboard.type('347 555 0188');
      await switchOn(/Terms/);
      // Checked between the two switches: accepting the terms alone must not open the way.
      await expect(page.getByRole('button', { name: 'Next' })).toBeDisabled();
      await switchOn(/Privacy/);
      await press('Next');
      if (isTooSoon) await press('OK');
      await expect(code).toBeFocused();
      return world.outbox.last(phone)?.code ?? '';
    };
    placeVehicle(world);
    await page.goto('/login');
    const sent = await askForCode();
    const [request] = world.record.list({
      path: '/customers/create-or-sign-in-with-phone-number',
    });
    // The sandbox refuses requests with a wrong signature.
    expect(request).toMatchObject({ status: 200, body: { phoneNumber: phone, branchId: 2 } });

    // Changes the last of four digits, so the code is wrong in exactly that place: 4829 becomes
    // 482 and (9 + 1) % 10, which is 4820. The remainder keeps it a single digit.
    const wrong = sent.slice(0, 3) + ((Number(sent[3]) + 1) % 10);
    await page.keyboard.type(wrong);
    await expect(page.getByRole('alertdialog')).toContainText('This code is wrong');
    await press('OK');
    await expect(page.getByRole('alertdialog')).toHaveCount(0);

    // The rider leaves the app to read the message again, and comes back.
    world.record.clear();
    await leaveAndReturn(page);
    // The record was cleared before leaving, so this waits for a request made after the return and
    // not for one from the start of the app.
    await world.record.until({ path: '/branches/resolve' });
    await expect(code).toHaveValue(wrong);
    // Only the last digit is corrected: with 4820 in the field, the 0 is touched and 9 typed.
    // `last()` picks one match when the same digit stands elsewhere too.
    await page.getByText(wrong.slice(3), { exact: true }).last().click();
    await page.keyboard.type(sent.slice(3));

    await see("What's your name?");
    const rider = world.riders.findByPhone(phone);
    if (!rider) throw new Error('Nobody has this number');
    // The last argument names the step at which to stop, so the birthday is still open when the
    // rider closes the profile.
    await passGates(page, world, rider, 'birthday');
    await press('Close');
    await seeButton('Menu');
    // On the map, touching the vehicle brings the rider back to the step left open.
    await tapPin(page, page.getByRole('heading', { name: 'Date of birth' }), 405);
    await passGates(page, world, rider, 'country');
    await press('Country');
    await type('Type to search', 'great brit');
    await press('United Kingdom');
    // The first Next fails with this answer and raises an alert, the second one saves. The country
    // must still be chosen after the failure.
    world.answers.arrange({ path: '/customers', method: 'PATCH', status: 500, body: '' });
    await press('Next');
    await press('OK');
    await press('Next');
    await expect.poll(() => rider.customer.country).toBe('United Kingdom');
    await passGates(page, world, rider);
    const saved = world.record.list({ method: 'PATCH', path: '/customers' });
    // The refused attempt to save the country is filtered out, otherwise the country would appear
    // twice. The first five successful bodies show that each step sends just its own fields, in
    // this order.
    expect(
      saved
        .filter(({ status }) => status === 200)
        .slice(0, 5)
        .map(({ body }) => body),
    ).toEqual([
      { firstName: 'Nora', lastName: 'Brandt' },
      { email: `nora${rider.id}@velmora.example` },
      { birthdate: '1991-03-17T00:00:00.000Z' },
      { country: 'United Kingdom' },
      { city: 'Arvenholm', street: 'Heron Lane 4', postcode: '1030' },
    ]);

    await signOut(page);
    world.record.clear();
    // A code was sent a moment ago, so there is no new one: the field takes the earlier code after the alert.
    world.clock.stop();
    // With the clock stopped this code stays recent, so the app's request comes too soon.
    // `askForCode` then finds this very code in the outbox.
    world.use(createPhoneCodes).send(phone, 2);
    await page.keyboard.type(await askForCode({ isTooSoon: true }));
    // Only the last gate loads the packages, so the rider has passed all others.
    expect((await world.record.until({ path: '/packages' })).rider).toBe(rider.id);
    await seeButton('Menu');
  });

  test('a Facebook account without an e-mail address is asked for one; cancelling a sign-in shows no alert', async ({
    page,
    sandbox: { world },
  }) => {
    const { press, see } = handsOn(page);
    await openAccounts(page);
    // The list of accounts must be usable again after each cancelled attempt, because the next
    // press looks for it without reopening it.
    for (const service of ['Google', 'Facebook']) {
      await press(`Sign in with ${service}`);
      await press('Cancel');
    }
    await press('Sign in with Facebook');
    await expect(page.getByRole('alertdialog')).toHaveCount(0);
    await page.getByRole('button', { name: 'no e-mail address' }).click();
    await see('Enter your phone number');
    await expect(page.getByRole('textbox', { name: 'Your phone number' })).toBeFocused();
    // The rider who has just signed up is the last in the list.
    const rider = world.riders.list().at(-1);
    if (rider) await passGates(page, world, rider, 'email');
    await see('Enter your email');
  });
});

test('a new rider signs up with Google, and later signs in without a second sign-up', async ({
  page,
  sandbox: { world },
}) => {
  const { press, type, see, seeButton } = handsOn(page);
  await openAccounts(page);
  await press('Sign in with Google');
  await type('Another e-mail address', 'kim@mail.example');
  await press('Continue');
  await see("What's your name?");
  await expect(page.getByRole('alertdialog')).toHaveCount(0);
  // The first login is answered 404 as nobody has this account yet. After the one sign-up the
  // login is repeated and succeeds.
  expect(statuses(world, '/social-login')).toEqual([404, 200]);
  expect(statuses(world, '/customers/social-sign-up')).toEqual([200]);
  // Two login requests, yet just one event: the failed one must not be counted.
  const events = world.record.list({ path: '/userevents' }).map(({ query }) => query.type);
  expect(events).toEqual(['APP_LOGIN']);

  // The profile is left at the name, which is why the same question shows again after the second
  // sign-in.
  await press('Close');
  await seeButton('Menu');
  await signOut(page);
  world.record.clear();
  await press('Or connect using a social account');
  await press('Sign in with Google');
  await page.getByRole('button', { name: 'kim@mail.example' }).click();
  await see("What's your name?");
  expect(statuses(world, '/social-login')).toEqual([200]);
  expect(statuses(world, '/customers/social-sign-up')).toEqual([]);
});

test('a rider signs in with Zel, also when the app was closed meanwhile', async ({
  page,
  context,
  sandbox: { world },
}) => {
  const { press, seeButton } = handsOn(page);
  const logged: string[] = [];
  // Listens on the context, not on the page, because the rider's own page is closed later and the
  // sign-in ends in Zel's window.
  context.on('console', (message) => logged.push(message.text()));
  const tokens: string[] = [];
  context.on('request', (request) => {
    // Without the prefix the bare token can be found wherever it might turn up in the logs.
    const bearer = request.headers().authorization?.replace('Bearer ', '');
    if (bearer) tokens.push(bearer);
    if (request.url().endsWith('/social-login')) tokens.push(request.postDataJSON().token);
  });
  // Starts waiting for the new window before the press, since a window that opened earlier than
  // the wait would be missed. Waits for its heading so that the caller can press at once.
  const openZel = async () => {
    const opened = context.waitForEvent('page');
    await press('Sign in with Zel');
    const zel = await opened;
    await zel.getByRole('heading', { name: 'Sign in with Zel' }).waitFor();
    return zel;
  };

  await openAccounts(page);
  await handsOn(await openZel()).press('Cancel');
  await expect(signInScreen(page)).toBeVisible();
  await press('Or connect using a social account');
  const zel = await openZel();
  const state = new URL(zel.url()).searchParams.get('state') ?? '';

  // A stranger sends links with their own code: one to a screen that takes no state, one with a wrong state.
  const code = world.use(createSocialAccounts).authorize({ email: 'ivo@mail.example' });
  for (const link of [
    `login?code=${code}&state=${state}`,
    `signin/openid/zel?code=${code}&state=1`,
  ]) {
    // The function runs in the browser, so `origin` is the page's own and the link has to be
    // passed as an argument.
    await page.evaluate(
      (path) => dispatchEvent(new CustomEvent('app-link', { detail: `${origin}/${path}` })),
      link,
    );
    await expect(page.getByRole('alertdialog')).toContainText('something went wrong');
    await press('OK');
  }
  // No exchange was requested, so the app itself turned both links down before the code went to
  // the backend.
  expect(statuses(world, '/user/openid-token-exchange')).toEqual([]);

  // Zel's window from before the two links is still open, and its sign-in must still work with the
  // state it was opened with.
  await handsOn(zel).press('zeno@velmora.example');
  await seeButton('Menu');

  await signOut(page);
  await press('Or connect using a social account');
  const anew = await openZel();
  // With the app's page gone, nothing is left to receive the answer, so the app has to start in
  // Zel's window and finish there.
  await page.close();
  await handsOn(anew).press('zeno@velmora.example');
  await handsOn(anew).seeButton('Menu');
  expect(statuses(world, '/user/openid-token-exchange')).toEqual([200, 200]);
  const logs = JSON.stringify([logged, world.record.list()]);
  // Makes sure that tokens were really collected, since the next check would also pass with an
  // empty list.
  expect(new Set(tokens).size).toBeGreaterThanOrEqual(4);
  // The filter keeps the secrets found in the console output or the record, so a failure shows
  // which one leaked.
  expect([code, state, ...tokens].filter((secret) => logs.includes(secret))).toEqual([]);
});

test('when the settings fail to load, a rider can still sign in by phone and by e-mail', async ({
  page,
  sandbox: { world },
}) => {
  const hands = handsOn(page);
  const [mia] = world.sampleRiders;
  // Arranged before the page is opened, so the app has no settings from its very first screen.
  world.answers.arrange({ path: '/settings', status: 500, body: '', times: 0 });
  await page.goto('/login');
  await signInByEmail(hands, world, mia);
  await signOut(page);

  await hands.press('Enter your phone number');
  await typeNumberAndCode(hands, world, mia?.phone ?? '');
  await hands.seeButton('Menu');
});

// With a vehicle the link ends in `&vehicleId=1001`, otherwise after the token.
for (const hasVehicle of [true, false]) {
  test(`a partner link ${hasVehicle ? 'leads to its vehicle' : 'without a vehicle leads to the map, where the profile is still due'}`, async ({
    page,
    sandbox: { world },
  }) => {
    const hands = handsOn(page);
    // Needed in both cases: one link leads to this vehicle, and without a link to it the rider
    // touches its pin.
    placeVehicle(world);
    const { token } = world.use(createSocialAccounts).signIn({ type: 'TAVIK', id: 'partner' });
    await page.goto(`/tavik?tavikToken=${token}${hasVehicle ? `&vehicleId=${VEHICLE}` : ''}`);
    // The partner's token does not replace the phone number, which is still asked for and
    // confirmed by a code.
    await typeNumberAndCode(hands, world, '+436605550177');
    if (hasVehicle) {
      await hands.press('No');
      // A newcomer without the partner's account may not ride yet.
      await hands.seeButton('See requirements');
    } else {
      await hands.seeButton('Menu');
      await tapPin(page, page.getByRole('heading', { name: "What's your name?" }), 405);
    }
  });
}
