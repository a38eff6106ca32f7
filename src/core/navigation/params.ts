import type { Link, LinkedRouteName } from './links';
import type { RouteName } from './names';

/**
 * What screens are opened with. Each screen declares its entry beside itself (see `StatusScreen.tsx`), with `|
 * undefined` when it also opens without. A screen without an entry takes no parameters.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the screens fill it
export interface RouteParams {}

/** An entry under a name that is no route fails here. */
type Declared<Name extends RouteName = keyof RouteParams> = Name;

type Plain<Value> = Value extends (...parameters: never[]) => unknown
  ? never
  : Value extends object
    ? { [Key in keyof Value]: Plain<Value[Key]> }
    : Value;

/** An entry that holds a function fails here: the navigator takes plain data only. */
type Checked<Params extends Plain<RouteParams> = RouteParams> = Params;

type Own<Name, Otherwise> = Name extends Declared ? Checked[Name] : Otherwise;

/**
 * A link travels as one parameter, for `useLink`: parameters of an open screen merge, and a link's keys must not mix
 * with an earlier link's or the screen's own.
 */
export type ParamList = {
  [Name in RouteName]: Name extends LinkedRouteName
    ? (Partial<NonNullable<Own<Name, unknown>>> & { link?: Link<Name> }) | undefined
    : Own<Name, undefined>;
};

/** A screen and its parameters, decided now and opened later. */
export type Destination = {
  [Name in RouteName]: undefined extends ParamList[Name]
    ? { route: Name; params?: ParamList[Name] }
    : { route: Name; params: ParamList[Name] };
}[RouteName];
