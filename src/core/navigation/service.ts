import { CommonActions, createNavigationContainerRef } from '@react-navigation/native';
import type { RouteName } from './names';
import type { ParamList } from './params';
import type { Begun } from './screens';

export const navigationRef = createNavigationContainerRef<ParamList>();

let waiting: (() => void)[] = [];

/** Called by the shell each time a navigator has mounted. */
export function navigatorMounted(): void {
  for (const resolve of waiting) resolve();
  waiting = [];
}

/** For links, which may arrive before the first screen. Any other navigation before that is dropped. */
export const untilNavigatorMounted = (): Promise<void> =>
  navigationRef.isReady() ? Promise.resolve() : new Promise((resolve) => waiting.push(resolve));

/** The screen in front; while the menu is open, the one below it. */
export const currentScreen = (): RouteName | undefined =>
  navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined;

/** The `begun` mark of the screen in front. */
export const begunHere = (): Begun | undefined =>
  navigationRef.isReady() ? Object(navigationRef.getCurrentOptions()).begun : undefined;

/** Whether one of these screens is in front. True while there is no navigator yet. */
export const isOn = (...screens: (RouteName | undefined)[]): boolean =>
  !navigationRef.isReady() || screens.includes(currentScreen());

type ParamsArgument<Name extends RouteName> = undefined extends ParamList[Name]
  ? [params?: ParamList[Name]]
  : [params: ParamList[Name]];

/**
 * Navigation for code outside screens. Requests made while no navigator is mounted (splash screen,
 * error card) are dropped.
 */
export const NavigationService = {
  navigate<Name extends RouteName>(name: Name, ...[params]: ParamsArgument<Name>) {
    if (!navigationRef.isReady()) return;
    // Navigating to the screen that is already open would only close the menu over it.
    if (!params && navigationRef.getCurrentRoute()?.name === name) return;
    // Goes back to the screen if it is open further down, and keeps its other parameters.
    navigationRef.dispatch(CommonActions.navigate(name, params, { merge: true, pop: true }));
  },
  back() {
    if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack();
  },
};
