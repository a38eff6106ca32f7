import type { RouteName } from './names';

/**
 * What screens are opened with. Each adds its own entry beside itself (see `StatusScreen.tsx`), with
 * `| undefined` when it also opens without. A screen that has no entry takes no parameters.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the screens fill it
export interface RouteParams {}

/** An entry under a name that is no route fails here. */
type Declared<Name extends RouteName = keyof RouteParams> = Name;

export type ParamList = {
  [Name in RouteName]: Name extends Declared ? RouteParams[Name] : undefined;
};

/** A screen together with what it is opened with, for whoever decides now and navigates later. */
export type Destination = {
  [Name in RouteName]: undefined extends ParamList[Name]
    ? { route: Name; params?: ParamList[Name] }
    : { route: Name; params: ParamList[Name] };
}[RouteName];
