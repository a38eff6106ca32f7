/*
 * Shows the driving licence form and keeps the progress of its web identity check in the route
 * param `webFlow`. The form changes the param through setWebFlow, and the header options read it
 * to decide whether back and close must ask first. Local state in the screen would be out of the
 * header's sight.
 */
import { DrawerActions } from '@react-navigation/native';
import { View } from 'react-native';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { askToLeave } from '@/core/utils/askToLeave';
import { pageHeader } from '@/ui/components/pageHeader';
import { DrivingLicenseForm } from '../components/DrivingLicenseForm';
import { profileStyles } from '../components/profileStyles';

declare module '@/core/navigation/params' {
  interface RouteParams {
    DrivingLicense: { webFlow?: string } | undefined;
  }
}

export function drivingLicenseNavigationOptions({
  navigation,
  route,
}: ScreenProps<'DrivingLicense'>) {
  // Goes to the map first, then opens the drawer. Without a parent navigator, only the first step
  // happens.
  const close = () => {
    const drawer = navigation.getParent();
    NavigationService.navigate('Map');
    // The drawer shows the account's new state.
    drawer?.dispatch(DrawerActions.openDrawer());
  };
  const isInWeb = route.params?.webFlow !== undefined;
  // Stays on the page: clearing the param makes the options run again, with the plain back and
  // close.
  const leaveWeb = () => navigation.setParams({ webFlow: undefined });
  return pageHeader({
    title: 'DrivingLicense.verification',
    // A swipe would end a web identity check.
    gestureEnabled: false,
    onBack: isInWeb ? () => askToLeave(leaveWeb) : NavigationService.back,
    onClose: isInWeb ? () => askToLeave(close) : close,
  });
}

export function DrivingLicense({ navigation, route }: ScreenProps<'DrivingLicense'>) {
  return (
    <View style={profileStyles(Colors.colors).screen}>
      <DrivingLicenseForm
        webFlow={route.params?.webFlow}
        setWebFlow={(webFlow) => navigation.setParams({ webFlow })}
      />
    </View>
  );
}
