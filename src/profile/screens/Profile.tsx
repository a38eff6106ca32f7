/*
 * Draws the rider's account as the drawer's content: status, statistics, menu entries, sign-out
 * and version. The content waits until the rider is signed in and useIsDrawn agrees, while the
 * panel around it is rendered in either case. Whether the drawer is open steers the dismiss keys,
 * the sliding style and whether the panel can be reached. Signing in also triggers a request for
 * the credit cards.
 */
import { type DrawerContentComponentProps, useDrawerStatus } from '@react-navigation/drawer';
import { useEffect } from 'react';
import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getCreditCards } from '@/payments/store/actions';
import { device } from '@/platform/device';
import { logoutUser } from '@/signin/store/actions';
import { isAuthorized } from '@/signin/store/selectors';
import { NavigationItem } from '@/ui/components/NavigationItem';
import { Text } from '@/ui/components/Text';
import { useDismissKeys } from '@/ui/components/useDismissKeys';
import { useIsDrawn } from '@/ui/components/useIsDrawn';
import { useSliding } from '@/ui/components/useSliding';
import { Icon } from '@/ui/icons/Icon';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk } from '@/ui/theme/ink';
import { GUTTER } from '@/ui/theme/pageStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { DrawerNavigationItems } from '../components/DrawerNavigationItems';
import { itemStyles } from '../components/itemStyles';
import { ProfileStatus } from '../components/ProfileStatus';
import { ShowUserStats } from '../components/ShowUserStats';

/** The drawer is still drawn when it is closed, so keyboard and screen readers must be kept out of it. */
const outOfReach = { 'aria-hidden': true, inert: true };

/**
 * Asks for closeDrawer alone, so a caller need not pass the drawer's full props.
 */
type ProfileProps = { navigation: Pick<DrawerContentComponentProps['navigation'], 'closeDrawer'> };

/** The rider's account, in the drawer beside the map. */
export function Profile({ navigation }: ProfileProps) {
  const dispatch = useDispatch();
  const isSignedIn = useSelector(isAuthorized);
  // So that the drawer's content doesn't delay the map's first frame.
  const isDrawn = useIsDrawn();
  // This hook throws outside a drawer navigator, so Profile must be rendered inside one, in tests
  // too.
  const isOpen = useDrawerStatus() === 'open';
  // The insets are added to the padding of the scrolled content, not to the panel: a top inset of
  // 44 gives a padding of 72 that scrolls away with the content.
  const insets = useSafeAreaInsets();
  const close = () => navigation.closeDrawer();
  // The ref sits on the outer panel, which exists even while the content is held back.
  const ref = useDismissKeys(isOpen, { onBack: close, onEscape: close });
  const { colors } = Colors;
  const s = styles(colors);

  useEffect(() => {
    // Runs on mounting with a signed-in rider and after each later sign-in. Signing out runs the
    // effect too, but the test stops the request.
    if (isSignedIn) dispatch(getCreditCards());
  }, [isSignedIn, dispatch]);

  const signOut = () => {
    // The content is unmounted as soon as the rider is no longer authorized, so the drawer is told
    // to close before the logout is dispatched.
    close();
    dispatch(logoutUser());
  };

  return (
    <View ref={ref} style={[s.panel, useSliding(isOpen)]} {...(isOpen ? undefined : outOfReach)}>
      {isSignedIn && isDrawn && (
        <ScrollView
          showsVerticalScrollIndicator={false}
          contentContainerStyle={[
            s.content,
            { paddingTop: insets.top + 28, paddingBottom: insets.bottom + 16 },
          ]}
        >
          <ProfileStatus />
          <ShowUserStats />
          <View style={s.menu}>
            <DrawerNavigationItems />
          </View>
          <View style={s.foot}>
            <NavigationItem
              colors={colors}
              title={strings('Profile.logout')}
              onPress={signOut}
              containerStyles={itemStyles.row}
              textStyles={[itemStyles.text, s.signOut]}
            >
              <Icon name="power" size={24} color={colors.DANGER} />
            </NavigationItem>
            <Text style={s.version}>Version {device.appVersion}</Text>
          </View>
        </ScrollView>
      )}
    </View>
  );
}

/**
 * flexGrow makes the content at least as tall as the panel, which gives the auto margin of `foot`
 * its free space. Without it, sign-out would move up to the menu, with only the padding of 40
 * between them.
 */
const styles = createStyles((colors) => ({
  panel: { flex: 1, backgroundColor: colors.BACKGROUND },
  content: { flexGrow: 1, paddingHorizontal: GUTTER },
  menu: { marginTop: 20 },
  /** At the end and away from the rest, so that nobody signs out by mistake. */
  foot: { marginTop: 'auto', paddingTop: 40 },
  signOut: { color: colors.DANGER },
  version: {
    alignSelf: 'flex-start',
    ...textStyles.caption,
    color: faintInk(colors),
  },
}));
