/*
 * Draws a side card with a button that calls locateMe and, with bothButtons, a second one for the
 * radar or the menu. Locating works for everyone, while the second button sends a signed-out rider
 * to LoginOptions instead. The two asynchronous presses go through useOnce, whose second value
 * turns the pressed button's icon into a spinner.
 */
import { DrawerActions } from '@react-navigation/native';
import { NavigationService, useNavigation } from '@/core/navigation';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { isAuthorized } from '@/signin/store/selectors';
import { useOnce } from '@/ui/components/useOnce';
import { SideButton, SideCard, SideSeparator } from './SideCard';

/**
 * pressRadarButton has no effect unless bothButtons is set too, since the second button isn't
 * drawn without it.
 */
interface ButtonLocateMeProps {
  additionalBottomOffset: number;
  locateMe: () => Promise<void>;
  /** Adds a second button, which opens the menu. */
  bothButtons?: boolean;
  /** With it, the second button opens the radar instead. */
  pressRadarButton?: () => Promise<void>;
}

/** Brings the map back to the rider. */
export function ButtonLocateMe({
  additionalBottomOffset,
  locateMe,
  bothButtons = false,
  pressRadarButton,
}: ButtonLocateMeProps) {
  const navigation = useNavigation();
  const isSignedIn = useSelector(isAuthorized);
  // Finding the position can take a while, above all indoors.
  const [locate, isLocating] = useOnce(locateMe);
  // The hook has to run on each render, even when no radar handler was given, hence the optional
  // call inside.
  const [openRadar, isOpeningRadar] = useOnce(async () => {
    if (isSignedIn) await pressRadarButton?.();
    else NavigationService.navigate('LoginOptions');
  });
  // Opening the drawer is a plain dispatch with nothing to await, so this press has no busy state.
  const openMenu = () => {
    if (isSignedIn) navigation.dispatch(DrawerActions.openDrawer());
    else NavigationService.navigate('LoginOptions');
  };
  return (
    <SideCard additionalBottomOffset={additionalBottomOffset}>
      <SideButton
        icon="navigation"
        accessibilityLabel={strings('Label.locateMe')}
        onPress={locate}
        isBusy={isLocating}
      />
      {bothButtons && (
        <>
          <SideSeparator />
          {pressRadarButton ? (
            <SideButton
              icon="radar"
              accessibilityLabel={strings('Radar.modalTitle')}
              onPress={openRadar}
              isBusy={isOpeningRadar}
            />
          ) : (
            <SideButton
              icon="user"
              accessibilityLabel={strings(isSignedIn ? 'Label.menu' : 'Label.signIn')}
              onPress={openMenu}
            />
          )}
        </>
      )}
    </SideCard>
  );
}
