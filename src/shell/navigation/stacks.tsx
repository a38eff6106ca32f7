import { useIsFocused } from '@react-navigation/native';
import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import { type PropsWithChildren, use } from 'react';
import { StyleSheet, View } from 'react-native';
import { bookingRoutes } from '@/booking/routes';
import type {
  CommonRouteName,
  ParamList,
  RouteName,
  Routes,
  ScreenProps,
  SignedInRouteName,
  SignedOutRouteName,
} from '@/core/navigation';
import { mapNavigationOptions } from '@/home/MapScreen';
import { paymentsRoutes } from '@/payments/routes';
import { device } from '@/platform/device';
import { profileRoutes } from '@/profile/routes';
import { rentalRoutes } from '@/rental/routes';
import { registrationRoutes, signInRoutes } from '@/signin/routes';
import { stationsRoutes } from '@/stations/routes';
import { tutorialsRoutes } from '@/tutorials/routes';
import { IsInFront } from '@/ui/components/PressArea';
import { TextScreen } from '@/ui/components/TextScreen';
import { useSliding } from '@/ui/components/useSliding';
import { useLooks } from '@/ui/theme/useLooks';
import { walletRoutes } from '@/wallet/routes';
import {
  PermissionManagement,
  permissionManagementNavigationOptions,
} from '../help/PermissionManagement';
import {
  FAQ,
  FAQNavigationOptions,
  Feedback,
  feedbackNavigationOptions,
  Privacy,
  privacyNavigationOptions,
  Terms,
  termsNavigationOptions,
} from '../help/pages';
import { WebViewFrame, webViewFrameNavigationOptions } from '../help/WebViewFrame';
import { MapHome } from '../MapHome';
import { Debug, debugNavigationOptions } from '../tenant/Debug';

/** For riders who are signed in and for those who are not. Both stacks start with the first of these screens. */
const commonRoutes: Routes<CommonRouteName> = {
  Map: () => ({ component: MapHome, options: mapNavigationOptions }),
  PermissionManagement: () => ({
    component: PermissionManagement,
    options: permissionManagementNavigationOptions,
  }),
  Feedback: () => ({ component: Feedback, options: feedbackNavigationOptions }),
  Terms: () => ({ component: Terms, options: termsNavigationOptions }),
  Privacy: () => ({ component: Privacy, options: privacyNavigationOptions }),
};

const signedOutRoutes: Routes<CommonRouteName | SignedOutRouteName> = {
  ...commonRoutes,
  ...signInRoutes,
};

/** Each domain lists its screens in its own `routes.ts`. If a route has no screen, this doesn't compile. */
const signedInRoutes: Routes<CommonRouteName | SignedInRouteName> = {
  ...commonRoutes,
  FAQ: () => ({ component: FAQ, options: FAQNavigationOptions }),
  Debug: () => ({ component: Debug, options: debugNavigationOptions }),
  WebViewFrame: () => ({ component: WebViewFrame, options: webViewFrameNavigationOptions }),
  TextScreen: () => ({ component: TextScreen }),
  ...registrationRoutes,
  ...rentalRoutes,
  ...paymentsRoutes,
  ...walletRoutes,
  ...bookingRoutes,
  ...stationsRoutes,
  ...profileRoutes,
  ...tutorialsRoutes,
};

const Stack = createNativeStackNavigator<ParamList>();

/** Called once for each stack: a second call would make new components, and lose what the rider has typed. */
const screensOf = <Names extends RouteName>(routes: Routes<Names>) =>
  (Object.keys(routes) as Names[]).map((name) => {
    const route = routes[name];
    // biome-ignore lint/correctness/noComponentHookFactories: one for each route, for good
    const Screen = (props: ScreenProps<Names>) => {
      useLooks();
      const { component: Component } = route();
      return <Component {...props} />;
    };
    const optionsOf = (props: ScreenProps<Names>) => {
      const { options = {}, begun } = route();
      const own = typeof options === 'function' ? options(props) : options;
      const marked = {
        ...own,
        begun: typeof begun === 'function' ? begun(props.route.params as ParamList[Names]) : begun,
      };
      return marked;
    };
    return <Stack.Screen key={name} name={name} component={Screen} options={optionsOf} />;
  });

function Layout({ children }: PropsWithChildren) {
  const isFocused = useIsFocused();
  return (
    <IsInFront value={use(IsInFront) && isFocused}>
      <View style={[styles.screen, useSliding()]}>{children}</View>
    </IsInFront>
  );
}

const screenLayout = ({ children }: PropsWithChildren) => <Layout>{children}</Layout>;

const styles = StyleSheet.create({ screen: { flex: 1 } });

/** Headers are empty until a screen's options fill them. Clock and battery are readable on the screens' background. */
const bare = ({ theme }: { theme: ReactNavigation.Theme }): NativeStackNavigationOptions => ({
  headerTitleAlign: 'center',
  headerTitle: '',
  headerLeft: () => null,
  headerBackVisible: false,
  // Otherwise iOS draws a glass background behind each button and its margins.
  headerLeftBackgroundVisible: false,
  headerRightBackgroundVisible: false,
  statusBarStyle: theme.dark ? 'light' : 'dark',
});

const signedOutScreens = screensOf(signedOutRoutes);
const signedInScreens = screensOf(signedInRoutes);

export function SignedOut() {
  useLooks(); // for the headers
  return (
    <Stack.Navigator
      screenLayout={screenLayout}
      screenOptions={(props) => ({ ...bare(props), headerShown: false })}
    >
      {signedOutScreens}
    </Stack.Navigator>
  );
}

// iOS has its own animation.
const animation = device.os === 'android' ? 'fade_from_bottom' : 'default';

export function SignedIn() {
  useLooks(); // for the headers
  return (
    <Stack.Navigator
      screenLayout={screenLayout}
      screenOptions={(props) => ({ ...bare(props), animation })}
    >
      {signedInScreens}
    </Stack.Navigator>
  );
}
