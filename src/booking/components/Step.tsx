/*
 * Gives the booking steps their common frame and styles, and ties the screen in front to the flow
 * in the store. `Step` draws the frame and calls `useBookingStep`, which records the section and
 * leads away from a screen that can't be shown yet. The close button uses the function that the
 * hook returns.
 */
import { useIsFocused } from '@react-navigation/native';
import { type ReactElement, type ReactNode, useEffect } from 'react';
import { View } from 'react-native';
import { height } from '@/core/config';
import { ADDITIONS_SECTION, FEATURES_SECTION, FIRST_SECTION, INFO_SECTION } from '@/core/constants';
import { NavigationService, useNavigation } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { closeBookingDialog, setBookingState } from '@/map/store/actions';
import { selectBookingData } from '@/map/store/selectors';
import { HeaderCloseButton } from '@/ui/components/HeaderButtons';
import { Screen } from '@/ui/components/Screen';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { hairline, surface } from '@/ui/theme/ink';
import { GUTTER } from '@/ui/theme/pageStyles';

/**
 * The sections that make no sense without a chosen vehicle. In other sections a missing vehicle
 * leads nowhere.
 */
const ABOUT_VEHICLE = [FEATURES_SECTION, ADDITIONS_SECTION, INFO_SECTION];

/**
 * Sets the flow's section for the screen in front. Without an open flow it leads to the map, without a vehicle to the
 * choice of vehicles. Returns the function that ends the flow.
 */
export function useBookingStep(section: string) {
  const dispatch = useDispatch();
  const navigation = useNavigation();
  const isInFront = useIsFocused();
  const isOpen = useSelector(({ map }) => map.openBookingDialog);
  // Selects a yes or no instead of the draft, so that other changes to the draft don't draw the
  // screen again.
  const lacksVehicle = useSelector(
    (state) => ABOUT_VEHICLE.includes(section) && !selectBookingData(state).vehicle,
  );

  useEffect(() => {
    // `isInFront` is the value of the last render, whereas `isFocused()` asks at this moment. Both
    // must hold, or a screen that has just been left could overwrite the section of the new one or
    // navigate once more.
    if (!isInFront || !navigation.isFocused()) return;
    dispatch(setBookingState(isOpen ? section : FIRST_SECTION));
    if (!isOpen) NavigationService.navigate('Map');
    else if (lacksVehicle) NavigationService.navigate('ChooseVehicleType');
  }, [dispatch, navigation, isInFront, isOpen, lacksVehicle, section]);

  // Closing the flow also triggers the effect above if the screen is still in front. That does no
  // harm, because it sets the same first section and leads to the same map.
  return function closeBooking() {
    dispatch(closeBookingDialog());
    dispatch(setBookingState(FIRST_SECTION));
    NavigationService.navigate('Map');
  };
}

interface StepProps {
  section: string;
  title?: string | ReactElement;
  hasClose?: boolean;
  children: ReactNode;
}

/** The frame of a booking step, which ends in a `Footer`. */
export function Step({ section, title, hasClose = true, children }: StepProps) {
  // Called even without a close button, as the hook also sets the section and does the redirects.
  const closeBooking = useBookingStep(section);
  return (
    <Screen
      title={title}
      headerLeft="back"
      headerRight={hasClose ? <HeaderCloseButton onPress={closeBooking} /> : undefined}
    >
      <View style={stepStyles(Colors.colors).screen}>{children}</View>
    </Screen>
  );
}

/**
 * The picture takes 16% of the height but at most 140: a height of 800 gives 128, and 900 would
 * give 144 and is cut to 140.
 */
export const stepStyles = createStyles((colors) => ({
  screen: { flex: 1, backgroundColor: colors.BACKGROUND },
  fill: { flex: 1 },
  list: { padding: GUTTER, paddingTop: 12, gap: 14 },
  card: {
    overflow: 'hidden',
    borderRadius: corners.card,
    borderWidth: 1.5,
    borderColor: hairline(colors),
    backgroundColor: surface(colors),
  },
  picture: { width: '100%', height: Math.min(140, height * 0.16) },
  line: { height: 1, backgroundColor: hairline(colors) },
}));
