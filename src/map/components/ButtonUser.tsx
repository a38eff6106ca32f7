/*
 * Draws the user button and decides what a press leads to: the login options, the menu's tutorial
 * or the menu itself. The settings and the rider's tutorials are read from the store and handed to
 * navigateToCustomTutorial, whose answer settles whether the menu opens at once.
 */
import { useDrawerStatus } from '@react-navigation/drawer';
import { DrawerActions } from '@react-navigation/native';
import { TUTORIAL_TYPES } from '@/core/constants';
import { NavigationService, useNavigation } from '@/core/navigation';
import { selectTutorialSettings } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { isAuthorized, selectTutorialsList } from '@/signin/store/selectors';
import { navigateToCustomTutorial } from '@/tutorials/selection';
import { SideButton, SideCard } from './SideCard';

interface ButtonUserProps {
  additionalBottomOffset: number;
  upcomingBooking: boolean;
}

/** Opens the menu; if its tutorial is due, that comes first. */
export function ButtonUser({ additionalBottomOffset, upcomingBooking }: ButtonUserProps) {
  const navigation = useNavigation();
  // useDrawerStatus works only inside a drawer navigator. The status hides the booking dot while
  // the menu is open.
  const isMenuOpen = useDrawerStatus() === 'open';
  const isSignedIn = useSelector(isAuthorized);
  const tutorials = useSelector(selectTutorialsList);
  const { mandatory } = useSelector(selectTutorialSettings);

  const press = async () => {
    if (!isSignedIn) {
      NavigationService.navigate('LoginOptions');
      return;
    }
    // Used in two ways: handed to the tutorial call, and run directly below when that call reports
    // that no tutorial was shown.
    const showMenu = () => navigation.dispatch(DrawerActions.openDrawer());
    const isShown = await navigateToCustomTutorial(
      tutorials,
      TUTORIAL_TYPES.MENU,
      mandatory,
      showMenu,
    );
    if (!isShown) showMenu();
  };

  return (
    <SideCard additionalBottomOffset={additionalBottomOffset}>
      <SideButton
        icon="user"
        accessibilityLabel={strings(isSignedIn ? 'Label.menu' : 'Label.signIn')}
        onPress={press}
        hasDot={upcomingBooking && !isMenuOpen}
      />
    </SideCard>
  );
}
