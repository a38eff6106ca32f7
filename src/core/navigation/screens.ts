import {
  type RouteProp,
  useNavigation as useAnyNavigation,
  useRoute as useAnyRoute,
} from '@react-navigation/native';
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

export interface Route<Name extends RouteName> {
  component: ComponentType<ScreenProps<Name>>;
  options?:
    | NativeStackNavigationOptions
    | ((props: ScreenProps<Name>) => NativeStackNavigationOptions);
}

/** The screens that a domain brings to a stack, in its `routes.ts`. */
export type RouteTable<Names extends RouteName = SignedInRouteName> = {
  [Name in Names]?: Route<Name>;
};

/** For the parts of a screen; its name is needed only to set its parameters. */
export const useNavigation = <Name extends RouteName = RouteName>() =>
  useAnyNavigation<NativeStackNavigationProp<ParamList, Name>>();

export const useRoute = <Name extends RouteName>() => useAnyRoute<RouteProp<ParamList, Name>>();
