/*
 * Photographs the wallet and the sheets reached from it: sources, invoices, roaming and damage
 * protection. Tours that need a special wallet edit the rider object in the sandbox and then sign
 * in or restart, because the app shows what it has loaded. Within a tour one page carries through
 * the steps, so each sheet has to be closed or left before the next is opened.
 */
import { createInvoices } from '../../sandbox/payments/invoices.ts';
import { riderNamed } from '../../sandbox/wallet/wallet.fixture.ts';
import { signInAbroad } from './account.ts';
import { fixedBlue, fixedRed, LONG_ACCOUNT, stepsOn } from './money.ts';
import { tour } from './tour.ts';

// The tenant is an option of a whole `describe` block and can't be switched inside a tour, so the
// loop makes one block per tenant. The tenant is also part of the picture's name: `look` empties
// the folder of that name first, so a shared name would leave the last tenant's pictures alone.
for (const tenant of ['velmora', 'harbour', 'nightline', 'meadow', 'summit']) {
  tour.describe(tenant, () => {
    tour.use({ tenant });
    tour('the wallet and its credit', async ({ page, sandbox, look }) => {
      const { signInAs, press, see, seeButton } = stepsOn(page, sandbox.world);
      await signInAs('Olivia');
      await press('Menu', 'Wallet');
      await see(/\*{4} 6011$/);
      await see('0');
      await look(`wallet/hub-${tenant}`);
      await press(tenant === 'summit' ? 'Packages' : 'Add funds');
      await seeButton('Add €12.00 for €10.80');
      await look(`wallet/balance-${tenant}`);
    });
  });
}

tour('several sources, and invoices', async ({ page, sandbox: { world }, look }) => {
  const { signInAs, press, tap, see, seeButton, seeAlert, closeSheet } = stepsOn(page, world);
  const noah = riderNamed(world, 'noah');
  const card = {
    type: 'CARD',
    expMonth: 3,
    expYear: 2032,
    owner: 'Maximiliane Wolkenstein-Rodenegg',
  } as const;
  // Three kinds of source on one screen. Their last digits and the account name are what the
  // patterns below use to open them one by one.
  noah.paymentSources = [
    { ...card, id: 'apple', brand: 'mc_applepay', last4: '7310' },
    { id: 'paypal', type: 'PAYPAL', owner: LONG_ACCOUNT },
    { ...card, id: 'amex', brand: 'amex', last4: '0005' },
  ];
  // Amounts are in cents, so this is €1,234.56, long enough to need a thousands separator.
  noah.balanceInCents = 123456;
  await signInAs('Noah');
  await press('Menu', 'Wallet');
  await see('Unpaid invoices');
  await look('wallet/hub-full');

  await press(/7310$/);
  await see('Card holder');
  await look('wallet/card-default');
  // `press` takes several names and presses them in turn: first back to the wallet, then the next
  // source.
  await press('Back', /0005$/);
  await seeButton('Delete Payment Source');
  await look('wallet/card');
  await press('Back', /@mail\.example$/);
  await seeButton('Make default');
  await look('wallet/paypal');
  await closeSheet();

  await tap('Unpaid invoices');
  await see('€37.50');
  await look('wallet/invoices');
  await press('Pay');
  await seeAlert();
  await look('wallet/invoices-question');
  await press('Cancel', 'Back');
  // Retryable invoices become paid and the others stay unpaid. With one of each, the retryable one
  // disappears from the unpaid ones, and the sheet offers a call to support instead of a new
  // attempt.
  for (const invoice of world.use(createInvoices).unpaid(noah)) invoice.isPaid = invoice.retryable;
  await tap('Unpaid invoices');
  await seeButton('Call support');
  await look('wallet/invoices-support');
});

tour('the wallet without a source, and abroad', async ({ page, sandbox: { world }, look }) => {
  const { press, see, seeSpinner, restart } = stepsOn(page, world);
  const linus = riderNamed(world, 'linus');
  await signInAbroad(page, world);
  await press('OK', 'Menu', 'Wallet');
  await see('Roaming Active');
  await look('wallet/hub-roaming');

  // Gives Linus the home branch of Mia and no source. He is already signed in, so the change shows
  // after `restart`.
  linus.homeBranchId = riderNamed(world, 'mia').homeBranchId;
  linus.paymentSources = [];
  await restart();
  // The wallet asks for the vouchers when it opens, so the answer must hang before "Wallet" is
  // pressed.
  world.answers.arrange({ path: '/vouchers', hang: true });
  await press('Menu', 'Wallet');
  await seeSpinner();
  await look('wallet/hub-loading');
});

tour('damage protection', async ({ page, sandbox, look }) => {
  const { signInAs, press, tap, see, seeButton } = stepsOn(page, sandbox.world);
  await signInAs('Mia');
  await press('Menu', 'Wallet', 'Insurance');
  await seeButton('Get Started');
  await look('wallet/insurance');
  await press('Get Started');
  await see('Damage Protection');
  await look('wallet/insurance-buy', { except: [fixedBlue] });
  await press('Active');
  // The pattern holds both languages because tours also run on phones set to German.
  await see(/^(ACTIVE|AKTIV)$/);
  await look('wallet/hub-insured');
  await tap('Insurance');
  await seeButton('Cancel');
  await look('wallet/insurance-cancel', { except: [fixedBlue, fixedRed] });
});
