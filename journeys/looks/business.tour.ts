/*
 * Tours the business part of the wallet as seen by a founder, a member, an owner who is also a
 * member, a rider waiting to be let in and an owner with several payment sources. The groups live
 * in the sandbox world, and apart from the founding they are changed before signing in, so that
 * the page loads them in their final state. Most tours then jump straight to the business part by
 * its address and wait for a button that tells the role: "Leave group" for a member, "Delete
 * group" for an owner.
 */
import { createGroups } from '../../sandbox/business/groups.ts';
import { GROUP_MEMBER, sampleGroup, sampleGroupCard } from '../../sandbox/business/samples.ts';
import { riderNamed } from '../../sandbox/wallet/wallet.fixture.ts';
import { follow } from '../page.ts';
import { goodCard, saveInCardSheet } from '../paymentGate.ts';
import { handsOn, signIn } from '../signIn.ts';
import { openRoute, seeAlert, seeSpinner, signInAs } from './account.ts';
import { fixedBlue, LONG_ACCOUNT, stepsOn } from './money.ts';
import { tour } from './tour.ts';

/**
 * For screens with a text field that was just filled.
 */
const typing = { keyboard: true };
// Buttons that leave or delete have a fixed red, those that switch a fixed blue.
const fixed = { except: [fixedBlue, /^faint: "(Leave|Delete|Firmenkonto) /] };

tour('founding a group', async ({ page, sandbox: { world }, look }) => {
  // Kept as a whole besides being taken apart, because the card sheet further down needs the full
  // set.
  const hands = handsOn(page);
  const { press, type, see, seeButton } = hands;
  await signIn(page, world);
  await follow(page, 'wallet');
  await press('Business');
  await seeButton('Get Started');
  await look('business/intro');
  // Joining is just looked at. "Back" returns to the intro, from which the group is founded.
  await press('Join an existing company');
  await type('Enter business account code', 'LAN');
  await look('business/code', typing);
  await press('Back');
  await press('Get Started');
  await type('Business Email', 'travel.expenses@north-star-engineering.example');
  await look('business/email', typing);
  // Limited to GET, so that just the reading of the payment sources hangs. It must be set before
  // "Next", which leads to them.
  world.answers.arrange({ method: 'GET', path: '/payment', hang: true });
  await press('Next');
  await see('Choose payment for Business');
  await seeSpinner(page);
  await look('business/sources-loading');

  // A fresh load leaves the waiting request behind and opens the business part directly, now for
  // an owner who has no payment source yet.
  await page.goto('/wallet?openBusiness=true');
  await seeButton('Add');
  await look('business/owner-without-source', fixed);
  // Set before "Add", which loads the sources. The later "Try again" gets no new arrangement and
  // relies on a proper answer, an empty list that offers to add a method.
  world.answers.arrange({ method: 'GET', path: '/payment', status: 500, body: '' });
  await press('Add');
  await seeButton('Try again');
  await look('business/sources-failed');
  await press('Try again');
  await seeButton('Add payment method');
  await look('business/sources-none');
  await press('Add payment method');
  await press('Credit Card');
  await saveInCardSheet(hands, goodCard);
  await seeButton('Create Account');
  await look('business/summary', fixed);
  await press('Create Account');
  // Opens the business part again after the account was created. "Delete group" then shows that
  // the page knows the rider as the owner.
  await follow(page, 'wallet?openBusiness=true');
  await seeButton('Delete group');
  await look('business/owner', fixed);
  await press('Switch');
  await see('Choose payment for Business');
  await look('business/sources');
  await openRoute(page, 'BusinessTravelReports');
  await see('Travel Reports');
  await look('business/reports');
});

tour('a member', async ({ page, sandbox: { world }, look }) => {
  const { press, seeButton } = handsOn(page);
  // Changes the groups in place, which relies on the list handing out the stored groups and not
  // copies. Done before signing in, so the page gets the long names.
  for (const group of world.use(createGroups).list()) group.name += ' International Engineering';
  await signInAs(page, world, GROUP_MEMBER);
  await follow(page, 'wallet?openBusiness=true');
  await seeButton('Leave group');
  await look('business/member', fixed);
  // Opens the question and leaves it unanswered, so the rider remains in the group.
  await press('Leave group');
  await seeAlert(page);
  await look('business/leave');
});

tour('an owner whose rides another company pays', async ({ page, sandbox: { world }, look }) => {
  const { seeButton } = handsOn(page);
  // Gives the rider a group of their own in addition to the membership. "Leave group" below
  // confirms that the membership still shows.
  world.use(createGroups).add(riderNamed(world, 'mats'), 'office@north-star.example');
  await signInAs(page, world, GROUP_MEMBER);
  await follow(page, 'wallet?openBusiness=true');
  await seeButton('Leave group');
  await look('business/owner-and-member', fixed);
});

tour('a rider who has asked to join', async ({ page, sandbox: { world }, look }) => {
  // This signInAs takes a first name and hides the imported one, which takes the page, the world
  // and an address.
  const { signInAs, press, see } = stepsOn(page, world);
  const groups = world.use(createGroups);
  // Finds the group by its code and asks to join, without anyone accepting. That leaves the
  // request pending when the rider signs in.
  groups.join(riderNamed(world, 'mia'), groups.withCode(sampleGroup.code));
  await signInAs('Mia');
  await press('Menu', 'Wallet');
  // Names the English and the German label itself, and the anchors keep longer texts from
  // matching.
  await see(/^(PENDING|ANGEFRAGT)$/);
  await look('business/pending');
});

tour("a group's sources", async ({ page, sandbox: { world }, look }) => {
  const { signInAs, press, see, seeButton, closeSheet } = stepsOn(page, world);
  // The same object is altered below, name and sources alike, before the owner signs in.
  const group = world.use(createGroups).withCode(sampleGroup.code);
  group.name = 'Wolkenstein-Rodenegg Maschinenbaugesellschaft & Partners International';
  group.paymentSources = [
    { ...sampleGroupCard, owner: 'Wolkenstein-Rodenegg & Partners' },
    { id: 'paypal', type: 'PAYPAL', owner: LONG_ACCOUNT },
  ];
  await signInAs('Olivia');
  await follow(page, 'wallet?openBusiness=true');
  await seeButton('Delete group');
  await look('business/owner-long', fixed);
  await press('Switch');
  // Matches a text that ends in "**** 9010", so the sample card has to end in these digits. The
  // next press finds the same row by them.
  await see(/\*{4} 9010$/);
  await look('business/sources-several');
  await press(/9010$/);
  await see('Card holder');
  await look('business/card');
  // Leaves the card and opens the other source, which is found by the ending of its long account
  // name.
  await press('Back', /@mail\.example$/);
  await seeButton('Make default');
  await look('business/paypal');
  // The sheet has to go before the button for a new method on the page can be pressed.
  await closeSheet();
  await press('Add payment method');
  await see('Credit Card');
  await look('business/kinds');
});
