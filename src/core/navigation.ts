import {
  CommonActions,
  createNavigationContainerRef,
  type ParamListBase,
} from '@react-navigation/native';

export const navigationRef = createNavigationContainerRef<ParamListBase>();

let waiting: (() => void)[] = [];

/** The shell calls it each time a navigator has mounted. */
export function navigatorMounted(): void {
  for (const resolve of waiting) resolve();
  waiting = [];
}

/** For links, which arrive before the first screen: everybody else's requests are dropped meanwhile. */
export const untilNavigatorMounted = (): Promise<void> =>
  navigationRef.isReady() ? Promise.resolve() : new Promise((resolve) => waiting.push(resolve));

let registered: ReadonlySet<string> = new Set();

/** The shell names the screens of both stacks. */
export function registerRoutes(names: Iterable<string>): void {
  registered = new Set(names);
}

/** A way to a screen that this build does not have is not offered. */
export const isRegistered = (name: string): boolean => registered.has(name);

/** The rider looks at another screen than this one. */
export const isElsewhere = (name: string): boolean =>
  navigationRef.isReady() && navigationRef.getCurrentRoute()?.name !== name;

/**
 * Navigation for code outside screens. Requests made while no navigator is mounted (splash screen,
 * error card) are dropped.
 */
export const NavigationService = {
  navigate(name: string, params?: object) {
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
