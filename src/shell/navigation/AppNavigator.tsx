import {
  createDrawerNavigator,
  type DrawerNavigationOptions,
  useDrawerStatus,
} from '@react-navigation/drawer';
import {
  DefaultTheme,
  type LinkingOptions,
  NavigationContainer,
  type Theme,
} from '@react-navigation/native';
import { type ReactNode, useEffect } from 'react';
import { width } from '@/core/config';
import { navigationRef, navigatorMounted, type ParamList } from '@/core/navigation';
import { type ColorSet, Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { isRtlSet } from '@/core/utils/direction';
import { TermsDialog } from '@/map/sheets/TermsDialog';
import { links } from '@/platform/links';
import { Profile } from '@/profile/screens/Profile';
import { isAuthorized, selectAppLoaded } from '@/signin/store/selectors';
import { useIsNew } from '@/ui/components/useIsNew';
import { ink } from '@/ui/theme/ink';
import { drawerRightAligned } from '@/ui/theme/theme';
import { useLooks } from '@/ui/theme/useLooks';
import { SplashScreen } from '../splash/SplashScreen';
import { SignedIn, SignedOut } from './stacks';

const Drawer = createDrawerNavigator();

interface BesideMenuProps {
  navigation: { setOptions(options: DrawerNavigationOptions): void };
  children: ReactNode;
}

/** A touch beside the open menu closes it; the second tap of a double tap on "Menu" does not. */
function BesideMenu({ navigation, children }: BesideMenuProps) {
  const isOpen = useDrawerStatus() === 'open';
  const display = useIsNew(isOpen ? '' : undefined) ? 'none' : 'flex';
  useEffect(() => navigation.setOptions({ overlayStyle: { display } }), [navigation, display]);
  return children;
}

/**
 * Lets the browser's Back button step through the screens. Their parameters stay out of the address, and links are
 * handled by `LinkingService`.
 */
const history: LinkingOptions<ParamList> | undefined = links.presentPath && {
  enabled: true,
  prefixes: [],
  getStateFromPath: () => undefined,
  getPathFromState: links.presentPath,
};

/** Colours that the navigators use by themselves, for the background of screens and the system's parts of headers. */
const themeOf = (colors: ColorSet): Theme => ({
  ...DefaultTheme,
  dark: colors.COLORMODE,
  colors: {
    ...DefaultTheme.colors,
    background: colors.BACKGROUND,
    card: colors.BACKGROUND,
    text: ink(colors),
  },
});

/** The splash screen until the start is done, then the stack that fits the rider. */
export function AppNavigator() {
  const isLoaded = useSelector(selectAppLoaded);
  const isRiderSignedIn = useSelector(isAuthorized);
  const hasTerms = useSelector(({ map }) => map.isModalTermsAndCond);
  useLooks(); // for the menu, and for what the navigators draw by themselves
  if (!isLoaded) return <SplashScreen />;
  return (
    <NavigationContainer
      ref={navigationRef}
      theme={themeOf(Colors.colors)}
      onReady={navigatorMounted}
      linking={history}
      documentTitle={{ enabled: false }}
    >
      <Drawer.Navigator
        screenLayout={({ navigation, children }) => (
          <BesideMenu navigation={navigation}>{children}</BesideMenu>
        )}
        drawerContent={({ navigation }) => <Profile navigation={navigation} />}
        screenOptions={{
          headerShown: false,
          // The drawer shows the rider's account, so it stays closed for signed-out riders.
          swipeEnabled: isRiderSignedIn,
          drawerType: 'slide',
          overlayColor: 'transparent',
          drawerStyle: { width: 0.8 * width },
          drawerPosition: drawerRightAligned && !isRtlSet() ? 'right' : 'left',
        }}
      >
        {isRiderSignedIn ? (
          <Drawer.Screen name="SignedIn" component={SignedIn} />
        ) : (
          <Drawer.Screen name="SignedOut" component={SignedOut} />
        )}
      </Drawer.Navigator>
      {/* Over every screen, because the rider may have to accept terms anywhere. */}
      {hasTerms && <TermsDialog />}
    </NavigationContainer>
  );
}
