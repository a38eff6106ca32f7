import { useNavigation as useAnyNavigation } from '@react-navigation/native';
import type {
  NativeStackNavigationOptions,
  NativeStackNavigationProp,
  NativeStackScreenProps,
} from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import type { RouteName, SignedInRouteName } from './names';
import type { ParamList } from './params';

/** What a stack passes to a screen, and to the function that returns the screen's options. */
export type ScreenProps<Name extends RouteName> = NativeStackScreenProps<ParamList, Name>;

/**
 * What the rider has begun on a screen, which a link would end. "work": the app asks before it follows a link, and
 * shows the outcome of a bank's payment without leaving the screen. "form": the app also asks, but a bank's page may
 * lead to another screen, because a registration can end with adding a card. "signIn": the link waits until the rider
 * has signed in.
 */
export type Begun = 'work' | 'form' | 'signIn';

interface Route<Name extends RouteName> {
  component: ComponentType<ScreenProps<Name>>;
  begun?: Begun | ((params: ParamList[Name]) => Begun | undefined);
  options?:
    | NativeStackNavigationOptions
    | ((props: ScreenProps<Name>) => NativeStackNavigationOptions);
}

/** A function for each screen, so that its code runs only when the rider first opens it. */
export type Routes<Names extends RouteName> = { [Name in Names]: () => Route<Name> };

/**
 * For `satisfies` in a domain's `routes.ts`. That keeps the names of its screens, so that a stack with a missing screen
 * doesn't compile.
 */
export type RouteTable<Names extends RouteName = SignedInRouteName> = Partial<Routes<Names>>;

/** For the parts of a screen; its name is needed only to set its parameters. */
export const useNavigation = <Name extends RouteName = RouteName>() =>
  useAnyNavigation<NativeStackNavigationProp<ParamList, Name>>();
