import {
  createNativeStackNavigator,
  type NativeStackNavigationOptions,
} from '@react-navigation/native-stack';
import type { ComponentType } from 'react';
import { registerRoutes } from '@/core/navigation';
import { mapNavigationOptions } from '@/map/screens/MapScreen';
import { device } from '@/platform/device';
import { StatusScreen, statusScreenNavigationOptions } from '@/rental/screens/StatusScreen';
import { Summary, summaryNavigationOptions } from '@/rental/screens/Summary';
import { TakePhoto, takePhotoNavigationOptions } from '@/rental/screens/TakePhoto';
import {
  LoginOptionsScreen,
  LoginScreen,
  loginNavigationOptions,
  loginOptionsNavigationOptions,
  SignUpScreen,
  signUpNavigationOptions,
} from '@/signin/screens';
import { Tutorial, tutorialNavigationOptions } from '@/tutorials/TutorialScreen';
import { TextScreen } from '@/ui/components/TextScreen';
import {
  RentalPriceSlots,
  rentalPriceSlotsNavigationOptions,
} from '@/wallet/screens/RentalPriceSlots';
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

interface Route {
  // biome-ignore lint/suspicious/noExplicitAny: each screen knows its own parameters
  component: ComponentType<any>;
  options?:
    | NativeStackNavigationOptions
    // biome-ignore lint/suspicious/noExplicitAny: as above
    | ((props: any) => NativeStackNavigationOptions);
}

/** Reached signed in or not. Both stacks start at their first screen. */
const commonRoutes: Record<string, Route> = {
  Map: { component: MapHome, options: mapNavigationOptions },
  PermissionManagement: {
    component: PermissionManagement,
    options: permissionManagementNavigationOptions,
  },
  Feedback: { component: Feedback, options: feedbackNavigationOptions },
  Terms: { component: Terms, options: termsNavigationOptions },
  Privacy: { component: Privacy, options: privacyNavigationOptions },
};

const signedOutRoutes: Record<string, Route> = {
  ...commonRoutes,
  LoginOptions: { component: LoginOptionsScreen, options: loginOptionsNavigationOptions },
  Login: { component: LoginScreen, options: loginNavigationOptions },
  SignUp: { component: SignUpScreen, options: signUpNavigationOptions },
};

const signedInRoutes: Record<string, Route> = {
  ...commonRoutes,
  FAQ: { component: FAQ, options: FAQNavigationOptions },
  Tutorial: { component: Tutorial, options: tutorialNavigationOptions },
  Debug: { component: Debug, options: debugNavigationOptions },
  WebViewFrame: { component: WebViewFrame, options: webViewFrameNavigationOptions },
  TakePhoto: { component: TakePhoto, options: takePhotoNavigationOptions },
  Summary: { component: Summary, options: summaryNavigationOptions },
  TextScreen: { component: TextScreen },
  Status: { component: StatusScreen, options: statusScreenNavigationOptions },
  RentalPriceSlots: { component: RentalPriceSlots, options: rentalPriceSlotsNavigationOptions },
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

// iOS has a movement of its own that riders know.
const animation = device.os === 'android' ? 'fade_from_bottom' : 'default';

export const SignedIn = () => (
  <Stack.Navigator screenOptions={{ ...bareHeader, animation }}>
    {screensOf(signedInRoutes)}
  </Stack.Navigator>
);
