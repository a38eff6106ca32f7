/*
 * Photographs each list of the wallet and menu in its three states without rows: loading, failed
 * and empty. A table gives the request, the way and the empty text, and a loop makes one tour per
 * list from it. Vouchers follow a different order and are walked by hand.
 */
import { stepsOn } from './money.ts';
import { tour } from './tour.ts';

const answers = {
  loading: { hang: true },
  failed: { status: 500, body: '' },
  empty: { status: 200, body: [] },
};

const NO_OFFERS = 'No available packages for your current location';

/** For each list: its request, the buttons that lead to it, and a text that shows when it is empty. */
const lists = {
  packages: ['/packages', ['Packages'], NO_OFFERS],
  passes: ['/packages', ['Ride Pass'], 'This list is empty'],
  plans: ['/subscriptions', ['Wallet', 'Membership', 'Get Started'], NO_OFFERS],
  promotions: ['/vouchers', ['Promotions'], 'Apply'],
  history: ['/balances/*/history', ['Wallet', 'Balance History'], 'You currently have no balances'],
} as const;

for (const [list, [path, way, emptyText]] of Object.entries(lists)) {
  tour(`${list} without rows`, async ({ page, sandbox: { world }, look }) => {
    const { signInAs, press, see, seeButton, seeSpinner, restart } = stepsOn(page, world);
    // The checks are wrapped in functions, so that they run when their state has been reached and
    // not while this object is built.
    const arrivals = {
      loading: seeSpinner,
      failed: () => seeButton('Try again'),
      empty: () => see(emptyText),
    };
    await signInAs('Mia');
    for (const state of ['loading', 'failed', 'empty'] as const) {
      // Takes away the answer of the previous state before the next is arranged. For `plans` in
      // the state `failed`, the new one is `{ path: '/subscriptions', times: 0, status: 500, body:
      // '' }`. The restart must come after it, so that the app asks again and meets this answer.
      world.answers.clear();
      world.answers.arrange({ path, times: 0, ...answers[state] });
      await restart();
      await press('Menu', ...way);
      await arrivals[state]();
      await look(`lists/${list}-${state}`);
    }
  });
}

// The wallet loads the vouchers before the rider opens their list, so they need a tour of their own.
tour('vouchers without rows', async ({ page, sandbox: { world }, look }) => {
  const { signInAs, press, see, seeButton, seeSpinner, restart } = stepsOn(page, world);
  await signInAs('Mia');
  world.answers.arrange({ path: '/vouchers', ...answers.failed });
  await press('Menu', 'Wallet');
  await press('Vouchers');
  await seeButton('Try again');
  await look('lists/vouchers-failed');
  // Arranged while the failure is on screen, so the request sent by "Try again" is the one that
  // hangs.
  world.answers.arrange({ path: '/vouchers', ...answers.loading });
  await press('Try again');
  await seeSpinner();
  await look('lists/vouchers-loading');
  await restart();
  // After the restart the vouchers load normally. The button's name carries their number, so the
  // pattern waits for a loaded count of 0 before the list is opened.
  await press('Menu', 'Wallet', /^(Vouchers|Gutscheine) 0/);
  await see('You currently have no vouchers');
  await look('lists/vouchers-empty');
});
