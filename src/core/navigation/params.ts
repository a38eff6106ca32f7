import type { Link, LinkedRouteName } from './links';
import type { RouteName } from './names';

/**
 * The parameters of all screens. Each screen declares its own in its file (see `StatusScreen.tsx`), with `| undefined`
 * if it can also be opened without any. A screen that declares nothing takes no parameters.
 */
// biome-ignore lint/suspicious/noEmptyInterface: the screens fill it
export interface RouteParams {}

/** Doesn't compile if a screen declares parameters under a name that is no route. */
type Declared<Name extends RouteName = keyof RouteParams> = Name;

type Plain<Value> = Value extends (...parameters: never[]) => unknown
  ? never
  : Value extends object
    ? { [Key in keyof Value]: Plain<Value[Key]> }
    : Value;

/** Doesn't compile if parameters contain a function, because the navigator takes only plain data. */
type Checked<Params extends Plain<RouteParams> = RouteParams> = Params;

type Own<Name, Otherwise> = Name extends Declared ? Checked[Name] : Otherwise;

/**
 * A link's values are all in one parameter, which `useLink` reads. If the screen is already open, new parameters are
 * merged with its old ones, and a link's values must not mix with those.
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
