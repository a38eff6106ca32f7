/*
 * Shows a confirmation page for deleting the account, with two warnings above a pair of buttons.
 * Confirming dispatches the request and goes to the map without waiting for an outcome. Cancelling
 * and the hardware back button lead to the map as well, while the back button in the header goes
 * one page back.
 */
import { ScrollView, View } from 'react-native';
import { isLowScreen } from '@/core/config';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useDispatch } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { requestDeletion } from '@/map/store/actions';
import { ButtonPair } from '@/ui/components/ButtonPair';
import { Footer } from '@/ui/components/Footer';
import { pageHeader } from '@/ui/components/pageHeader';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { Icon } from '@/ui/icons/Icon';
import { ink } from '@/ui/theme/ink';
import { profileStyles } from '../components/profileStyles';

export const deleteAccountNavigationOptions = () =>
  pageHeader({ title: 'Profile.deleteAccount', onBack: NavigationService.back });

/**
 * Defined outside the component, so useHardwareBack gets the same function at each render.
 */
const toMap = () => NavigationService.navigate('Map');

/** Asks before requesting the account's deletion. Once the backend has accepted the request, the map says so. */
export function DeleteAccount() {
  // Read at each render and not at import, so a palette that is replaced later is picked up by the
  // next render.
  const colors = Colors.colors;
  const s = profileStyles(colors);
  const dispatch = useDispatch();
  useHardwareBack(toMap);
  const confirm = () => {
    // Nothing here keeps the result. The profile's overlay table shows DeleteAccountModal on the
    // map when `map.deleteAccountDialog` is set in the state.
    dispatch(requestDeletion());
    toMap();
  };
  // The footer is outside the ScrollView, so the two buttons stay in place while the warnings
  // scroll on a low screen.
  return (
    <View style={s.screen}>
      <ScrollView
        contentContainerStyle={[s.page, { justifyContent: 'center', gap: isLowScreen ? 12 : 24 }]}
      >
        <View style={{ alignItems: 'center', gap: 16 }}>
          <Icon name="trash" size={56} color={ink(colors)} />
          <Title accessibilityRole="header" style={s.question}>
            {strings('Profile.confirmDeletion')}
          </Title>
        </View>
        <View style={[s.card, { paddingVertical: 16, gap: 12 }]}>
          <Title>{strings('Profile.remember')}</Title>
          {['Profile.deleteWarning1', 'Profile.deleteWarning2'].map((warning) => (
            <View key={warning} style={s.row}>
              <Icon name="alert-triangle" size={22} color={colors.DANGER} />
              <Text style={[s.value, { flexShrink: 1 }]}>{strings(warning)}</Text>
            </View>
          ))}
        </View>
        <Text style={[s.caption, s.centred]}>{strings('Profile.deleteInformation')}</Text>
      </ScrollView>
      <Footer>
        <ButtonPair
          secondary={{ text: strings('Profile.cancel'), call: toMap }}
          main={{ guarded: true, text: strings('Profile.delete'), call: confirm }}
        />
      </Footer>
    </View>
  );
}
