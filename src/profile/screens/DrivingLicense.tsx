import { DrawerActions } from '@react-navigation/native';
import { View } from 'react-native';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { pageHeader } from '@/ui/components/pageHeader';
import { DrivingLicenseForm } from '../components/DrivingLicenseForm';
import { profileStyles } from '../components/profileStyles';

export const drivingLicenseNavigationOptions = ({ navigation }: ScreenProps<'DrivingLicense'>) =>
  pageHeader({
    title: 'DrivingLicense.verification',
    // A swipe would end a check in the web.
    gestureEnabled: false,
    onBack: NavigationService.back,
    onClose() {
      const drawer = navigation.getParent();
      NavigationService.navigate('Map');
      // The drawer says how the account stands now.
      drawer?.dispatch(DrawerActions.openDrawer());
    },
  });

export function DrivingLicense() {
  return (
    <View style={profileStyles(Colors.colors).screen}>
      <DrivingLicenseForm />
    </View>
  );
}
