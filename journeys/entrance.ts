import type { Rider } from '../sandbox/riders/riders.ts';
import type { SampleRider } from '../sandbox/riders/sampleRiders.ts';
import type { World } from '../sandbox/world.ts';
import { gates, type Hands } from './gates.ts';

/*
 * The steps from the first sign-in screen to the map, shared by the journeys (`signIn.ts`) and by tests that mount the
 * app as a phone (`src/testing/signIn.ts`).
 */

const offersPhone = (world: World) => world.settings.get('logins').phone === true;

/** Waits for the first gate that the rider still has to pass, or for the map. */
async function arrive(hands: Hands, world: World, rider: Rider | undefined) {
  if (!rider) throw new Error('The sandbox does not know this rider');
  const gate = gates.find(({ isOwed }) => isOwed(world, rider));
  await (gate ? hands.see(gate.sign) : hands.seeButton('Menu'));
  return rider;
}

/** In tenants with sign-in by phone, the e-mail form is among the social accounts. */
export async function openEmailForm(hands: Hands, world: World) {
  if (!offersPhone(world)) return hands.press('Log in');
  await hands.press('Or connect using a social account');
  await hands.press('Sign in with Email');
}

export async function signInByEmail(hands: Hands, world: World, sample = world.sampleRiders[0]) {
  await openEmailForm(hands, world);
  await typeCredentials(hands, sample);
  await hands.press('Next');
  return arrive(hands, world, world.riders.find(sample?.id ?? 0));
}

export async function typeCredentials(
  hands: Hands,
  entries?: Pick<SampleRider, 'email' | 'password'>,
) {
  await hands.type('Enter your email', entries?.email ?? '');
  await hands.press('Next');
  await hands.type('Password', entries?.password ?? '');
}

async function acceptTerms(hands: Hands) {
  await hands.switchOn(/^I accept the Terms/);
  await hands.switchOn(/^I accept the Privacy/);
}

/** Starts at the screen that asks for the phone number. */
export async function typeNumberAndCode(hands: Hands, { outbox }: World, phone: string) {
  await hands.type('Your phone number', phone);
  await acceptTerms(hands);
  await hands.press('Next');
  await hands.see('Enter the code sent.');
  await hands.type('Enter the code sent.', outbox.last(phone)?.code ?? '');
}

/** Makes a new account: by phone where the tenant offers it, else by e-mail. */
export async function signUpAnew(hands: Hands, world: World) {
  const { riders } = world;
  const count = riders.list().length;
  if (offersPhone(world)) {
    await hands.press('Enter your phone number');
    await typeNumberAndCode(hands, world, `+43660555${2000 + count}`);
  } else {
    await hands.press('Sign up');
    await typeCredentials(hands, { email: `new${count}@velmora.example`, password: 'Abcdefg1' });
    await acceptTerms(hands);
    await hands.press('Next');
  }
  await hands.until(() => riders.list().length > count);
  return arrive(hands, world, riders.list().at(-1));
}

/** Passes all gates up to the map, or up to the gate named `before`. */
export async function passOwedGates(hands: Hands, world: World, rider: Rider, before?: string) {
  for (const gate of gates) {
    if (!gate.isOwed(world, rider)) continue;
    await hands.see(gate.sign);
    if (gate.name === before) return;
    await gate.pass(hands, world, rider);
    await hands.until(() => !gate.isOwed(world, rider));
  }
  await hands.seeButton('Menu');
}
