import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { registerRoutes } from '../../core/navigation';
import { MapScreen, mapNavigationOptions } from '../../map/screens/MapScreen';
import {
  LoginOptionsScreen,
  loginOptionsNavigationOptions,
} from '../../signin/screens/LoginOptionsScreen';

interface Route {
  // biome-ignore lint/suspicious/noExplicitAny: each screen knows its own parameters
  component: ComponentType<any>;
  options?:
    | NativeStackNavigationOptions
    // biome-ignore lint/suspicious/noExplicitAny: as above
    | ((props: any) => NativeStackNavigationOptions);
}

/** Every screen of the app by its route name; a stack starts at its first. */
const signedOutRoutes: Record<string, Route> = {
  Map: { component: MapScreen, options: mapNavigationOptions },
  LoginOptions: { component: LoginOptionsScreen, options: loginOptionsNavigationOptions },
};

const signedInRoutes: Record<string, Route> = {
  Map: { component: MapScreen, options: mapNavigationOptions },
  LoginOptions: { component: LoginOptionsScreen, options: loginOptionsNavigationOptions },
};

registerRoutes([...Object.keys(signedOutRoutes), ...Object.keys(signedInRoutes)]);

const Stack = createNativeStackNavigator();

const screensOf = (routes: Record<string, Route>) =>
  Object.entries(routes).map(([name, { component, options }]) => (
    <Stack.Screen key={name} name={name} component={component} options={options} />
  ));

/** Empty header parts: a screen's own options fill them. */
const bareHeader: NativeStackNavigationOptions = {
  headerTitleAlign: 'center',
  headerTitle: '',
  headerLeft: () => null,
  headerBackVisible: false,
};

export const SignedOut = () => (
  <Stack.Navigator screenOptions={{ ...bareHeader, headerShown: false }}>
    {screensOf(signedOutRoutes)}
  </Stack.Navigator>
);

export const SignedIn = () => (
  <Stack.Navigator screenOptions={bareHeader}>{screensOf(signedInRoutes)}</Stack.Navigator>
);
