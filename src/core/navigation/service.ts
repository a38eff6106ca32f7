import { CommonActions, createNavigationContainerRef } from '@react-navigation/native';
import type { RouteName } from './names';
import type { ParamList } from './params';
import type { Begun } from './screens';

export const navigationRef = createNavigationContainerRef<ParamList>();

let waiting: (() => void)[] = [];

/** The shell calls it each time a navigator has mounted. */
export function navigatorMounted(): void {
  for (const resolve of waiting) resolve();
  waiting = [];
}

/** For links, which arrive before the first screen: everybody else's requests are dropped meanwhile. */
export const untilNavigatorMounted = (): Promise<void> =>
  navigationRef.isReady() ? Promise.resolve() : new Promise((resolve) => waiting.push(resolve));

/** Also while the menu lies over it. */
export const currentScreen = (): RouteName | undefined =>
  navigationRef.isReady() ? navigationRef.getCurrentRoute()?.name : undefined;

/** What the row of the screen in front says. */
export const begunHere = (): Begun | undefined =>
  navigationRef.isReady() ? Object(navigationRef.getCurrentOptions()).begun : undefined;

/** The rider looks at one of these. Also while no navigator stands: then they have gone nowhere else. */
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
    // The rider is there: navigating again would only close the menu that they have just opened.
    if (!params && navigationRef.getCurrentRoute()?.name === name) return;
    // Back to the screen if it is open further down, its other parameters kept.
    navigationRef.dispatch(CommonActions.navigate(name, params, { merge: true, pop: true }));
  },
  back() {
    if (navigationRef.isReady() && navigationRef.canGoBack()) navigationRef.goBack();
  },
};
