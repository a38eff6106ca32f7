import { createSources, providerOf } from '../sandbox/payments/sources.ts';
import type { Rider } from '../sandbox/riders/riders.ts';
import { createTutorials } from '../sandbox/tenants/tutorials.ts';
import { createPackages } from '../sandbox/wallet/packages.ts';
import type { World } from '../sandbox/world.ts';
import type { Gate, Hands } from './hands.ts';

export const goodCard = {
  number: '4242 4242 4242 4242',
  owner: 'Nora Brandt',
  expiry: '09/39',
  cvc: '123',
};

type Card = typeof goodCard;

/** The card's values by the labels of the providers' own forms. */
const outsideFields = ({ number, owner, expiry, cvc }: Card) => ({
  'Card number': number,
  'Card holder': owner,
  Expiry: expiry,
  CVC: cvc,
});

/** Fills in the app's own form. */
export async function typeCard(hands: Hands, { number, owner, expiry, cvc }: Card) {
  await hands.type('Credit card number', number);
  await hands.type('Credit card holder', owner);
  await hands.type('MM/YY', expiry);
  await hands.type('CVC', cvc);
}

/** Saves a card in the stand-in for the provider's sheet. The backend learns of it some seconds later. */
export async function saveInCardSheet(hands: Hands, card: Card) {
  for (const [label, text] of Object.entries(outsideFields(card))) await hands.type(label, text);
  await hands.press('Save card');
  await hands.see('Payment source added');
  await hands.press('OK');
}

/** Adds a card in the way of the tenant's provider. Starts at the gate's first screen. */
export async function addFirstCard(hands: Hands, world: World, rider: Rider, card = goodCard) {
  const provider = providerOf(world);
  if (provider === 'STRIPE' && hands.on === 'phone') {
    // The kit's mock closes at once without saving a card.
    world.use(createSources).add(rider, { type: 'CARD', last4: '4242', owner: card.owner });
  }
  if (!world.settings.get('payment.methods').obligatory) await hands.press('Credit Card');
  if (provider === 'STRIPE') {
    if (hands.on === 'browser') await saveInCardSheet(hands, card);
  } else if (provider === 'APCOPAY') {
    await hands.confirmPage?.('frame', outsideFields(card));
    await hands.until(() => rider.paymentSources.length > 0);
    await hands.press('Close');
  } else if (provider === 'GENERIC_REDIRECT') {
    await hands.confirmPage?.(() => hands.press('OK'), outsideFields(card));
    await hands.see('Payment source added');
    await hands.press('OK');
  } else {
    await typeCard(hands, card);
    await hands.press('Next');
  }
}

/** Pays the sign-up fee with the card just added, if the tenant has a fee. */
export async function payFee(hands: Hands, world: World) {
  if (!world.use(createPackages).hasSignUpFee()) return;
  await hands.press('Buy Ride Pass');
  await hands.press('Active');
  if (hands.on === 'browser') await hands.press('OK');
  const tutorials = world.use(createTutorials).list();
  if (tutorials.some(({ trigger }) => trigger?.includes('SIGNUP'))) await hands.press('Skip');
}

export const paymentGate: Gate = {
  name: 'payment',
  sign: 'Payment method',
  isOwed: (world, { customer }) =>
    world.settings.get('navigation').wallet === true && !customer.signupFeeSettled,
  async pass(hands, world, rider) {
    await addFirstCard(hands, world, rider);
    await payFee(hands, world);
  },
};
