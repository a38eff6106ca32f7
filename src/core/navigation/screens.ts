import { useNavigation as useAnyNavigation } from '@react-navigation/native';
import type {
  NativeStackNavigationOptions,
  NativeStackNavigationProp,
  NativeStackScreenProps,
} from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import type { RouteName, SignedInRouteName } from './names';
import type { ParamList } from './params';

/** What a stack gives a screen, and the function that makes its header. */
export type ScreenProps<Name extends RouteName> = NativeStackScreenProps<ParamList, Name>;

/**
 * What a link that arrives now would end. "work": the rider is asked first, and a bank's outcome is told where they
 * are. "form": asked first too, but a bank's page leads on, for the registration may end with a card. "signIn": the
 * link waits for the end of the sign-in.
 */
export type Begun = 'work' | 'form' | 'signIn';

interface Route<Name extends RouteName> {
  component: ComponentType<ScreenProps<Name>>;
  begun?: Begun | ((params: ParamList[Name]) => Begun | undefined);
  options?:
    | NativeStackNavigationOptions
    | ((props: ScreenProps<Name>) => NativeStackNavigationOptions);
}

/** A screen for each of the names, as a function: its code runs when the rider first goes there. */
export type Routes<Names extends RouteName> = { [Name in Names]: () => Route<Name> };

/** What a domain's `routes.ts` satisfies. Its names stay known, so that a stack can tell which it lacks. */
export type RouteTable<Names extends RouteName = SignedInRouteName> = Partial<Routes<Names>>;

/** For the parts of a screen; its name is needed only to set its parameters. */
export const useNavigation = <Name extends RouteName = RouteName>() =>
  useAnyNavigation<NativeStackNavigationProp<ParamList, Name>>();
