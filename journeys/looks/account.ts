import type { Page } from '@playwright/test';
import type { World } from '../../sandbox/world.ts';
import type { RouteName } from '../../src/core/navigation/names.ts';
import { openEmailForm, typeCredentials } from '../entrance.ts';
import { handsOn, signIn } from '../signIn.ts';
import { riderFor } from './street.ts';
import { expect } from './tour.ts';

/** Those between day, month and year are ornament. */
export const slashes = { except: [/^faint: "\/"/] };

/** The drawer pushes the map aside. */
export const drawer = { except: [/^past the side/] };

export const signInAs = (page: Page, world: World, address: string) =>
  signIn(
    page,
    world,
    world.sampleRiders.find(({ email }) => email === address),
  );

/** Ends at the notice that comes up over the map, sometimes before anything there can be pressed. */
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

/** For the few screens to which neither a button nor a link leads. */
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

/** For a state to which nothing leads in a browser. */
export const dispatch = (page: Page, action: { type: string; payload: object | null }) =>
  page.evaluate((action) => {
    const root = Object(document.getElementById('root'));
    const key = Object.keys(root).find((each) => each.startsWith('__reactContainer')) ?? '';
    let node = root[key].stateNode.current;
    while (!node.memoizedProps?.store) node = node.child;
    node.memoizedProps.store.dispatch(action);
  }, action);
