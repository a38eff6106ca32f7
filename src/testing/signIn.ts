import { DrawerActions } from '@react-navigation/native';
import { act, fireEvent, screen, userEvent, waitFor } from '@testing-library/react-native';
import { navigationRef } from '@/core/navigation';
import { passOwedGates, signInByEmail, signUpAnew } from '../../journeys/entrance';
import type { Hands } from '../../journeys/gates';
import type { Rider } from '../../sandbox/riders/riders';
import type { SampleRider } from '../../sandbox/riders/sampleRiders';
import type { World } from '../../sandbox/world';
import { findInReach, press } from './press';

/** For the app that `mountApp` has started. */
export const hands: Hands = {
  on: 'phone',
  press,
  async type(label, text) {
    await userEvent.paste(await findInReach(() => screen.getByLabelText(label)), text);
  },
  switchOn: async (name) => fireEvent(await screen.findByLabelText(name), 'valueChange', true),
  async see(text) {
    await screen.findAllByText(text);
  },
  async seeButton(name) {
    await screen.findByRole('button', { name });
  },
  closeMenu: () => act(async () => navigationRef.dispatch(DrawerActions.closeDrawer())),
  until: (holds) => waitFor(() => expect(holds()).toBe(true)),
};

/** From the map: signs a sample rider in, the first unless told. Ends at their first gate, else on the map. */
export async function signIn(world: World, rider?: SampleRider) {
  await hands.press('Sign in');
  return signInByEmail(hands, world, rider);
}

/** From the map: makes a new account in the tenant's way. Ends at its first gate, else on the map. */
export async function signUp(world: World) {
  await hands.press('Sign in');
  return signUpAnew(hands, world);
}

/** Passes every gate between the rider and the map, or all before the gate named `before`. */
export const passGates = (world: World, rider: Rider, before?: string) =>
  passOwedGates(hands, world, rider, before);
