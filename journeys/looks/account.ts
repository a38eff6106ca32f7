import type { Page } from '@playwright/test';
import type { World } from '../../sandbox/world.ts';
import type { RouteName } from '../../src/core/navigation/names.ts';
import { openEmailForm, typeCredentials } from '../entrance.ts';
import { handsOn, signIn } from '../signIn.ts';
import { riderFor } from './street.ts';
import { expect } from './tour.ts';

/** The slashes between day, month and year are meant to be faint. */
export const slashes = { except: [/^faint: "\/"/] };

/** The open drawer pushes the map past the side. */
export const drawer = { except: [/^past the side/] };

export const signInAs = (page: Page, world: World, address: string) =>
  signIn(
    page,
    world,
    world.sampleRiders.find(({ email }) => email === address),
  );

/** Signs in a roaming rider. Ends at the notice about roaming, which may cover the map at once. */
export async function signInAbroad(page: Page, world: World) {
  const hands = handsOn(page);
  await page.goto('/login');
  await openEmailForm(hands, world);
  await typeCredentials(hands, riderFor(world, 'roams'));
  await hands.press('Next');
  await hands.see('Roaming Info');
}

export const seeAlert = (page: Page) => expect(page.getByRole('alertdialog')).toBeVisible();

export const seeSpinner = (page: Page) =>
  expect(page.getByRole('progressbar').filter({ visible: true }).last()).toBeVisible();

/** Opens a screen that no button and no link leads to. */
export const openRoute = (page: Page, name: RouteName, params?: object) =>
  page.evaluate(
    (target) => {
      const root = Object(document.getElementById('root'));
      const key = Object.keys(root).find((each) => each.startsWith('__reactContainer')) ?? '';
      let node = root[key].stateNode.current;
      while (!node.ref?.current?.navigate) node = node.child;
      node.ref.current.navigate(node.ref.current.getRootState().routes[0].name, target);
    },
    { screen: name, params },
  );

/** Dispatches an action, for a state that a rider can't reach in a browser. */
export const dispatch = (page: Page, action: { type: string; payload: object | null }) =>
  page.evaluate((action) => {
    const root = Object(document.getElementById('root'));
    const key = Object.keys(root).find((each) => each.startsWith('__reactContainer')) ?? '';
    let node = root[key].stateNode.current;
    while (!node.memoizedProps?.store) node = node.child;
    node.memoizedProps.store.dispatch(action);
  }, action);
