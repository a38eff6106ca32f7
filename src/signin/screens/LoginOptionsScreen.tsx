/*
 * Shows the ways of signing in that the settings switch on, and receives the rider who comes back
 * from Zel's page. The buttons only navigate; the forms behind them do the signing in. A link from
 * Zel takes another path: its state is redeemed first, and only then does its code go to the
 * store, whose progress flag swaps the buttons for a spinner. The screen also requests the terms,
 * which the forms read from the store.
 */
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { useEffect } from 'react';
import { Image, View } from 'react-native';
import { NavigationService, type ScreenProps, useLink } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { selectMainSettings } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { captureException } from '@/core/telemetry/errorReporter';
import { strings } from '@/core/texts/strings';
import { showErrorAlert } from '@/core/utils/showErrorAlert';
import { HeaderCloseButton } from '@/ui/components/HeaderButtons';
import { PhoneFieldPicture } from '@/ui/components/PhoneField';
import { PressArea } from '@/ui/components/PressArea';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { getImage, Images } from '@/ui/images';
import { ButtonAuth } from '../components/ButtonAuth';
import { ButtonOpenSocialLogin } from '../components/ButtonOpenSocialLogin';
import { getTermsAndConditions, loginZel } from '../store/actions';
import {
  selectClosestBranchId,
  selectLoginScreenSettings,
  selectLoginSettings,
  selectZelLoginInProgress,
} from '../store/selectors';
import { TenantSwitch } from '../tenant/TenantSwitch';
import { redeemZelState } from '../zel';
import { styles } from './loginOptionsStyles';

export const loginOptionsNavigationOptions = (): NativeStackNavigationOptions => ({
  headerShown: true,
  headerTransparent: true,
  statusBarStyle: 'light',
  headerTitle: '',
  headerLeft: () => <TenantSwitch />,
  // Leaves for the map by its name, while the hardware back button goes one step back in the
  // history.
  headerRight: () => (
    <HeaderCloseButton
      onPress={() => NavigationService.navigate('Map')}
      color={Colors.colors.WHITE}
      isOnPicture
    />
  ),
});

/** The first screen of signing in: the ways that the tenant offers. */
export function LoginOptionsScreen({ navigation }: ScreenProps<'LoginOptions'>) {
  const dispatch = useDispatch();
  const { active, phone, email, socialLogins } = useSelector(selectLoginSettings);
  const { welcomeText, welcomeImage } = useSelector(selectLoginScreenSettings);
  // Only for the picture of a phone field. The real field is on PhoneRegistration, which reads the
  // same setting.
  const { initialCountryPhone } = useSelector(selectMainSettings);
  // While this is true, the spinner replaces all the buttons, so no other way can be started from
  // here.
  const isZelBusy = useSelector(selectZelLoginInProgress);
  const branchId = useSelector(selectClosestBranchId);
  const paddingBottom = useBottomInset();
  const s = styles(Colors.colors);

  // `active` governs phone and e-mail only. The social accounts have their own `active`, so they
  // can be offered while both of these are off.
  const byPhone = active && phone;
  const byEmail = active && email;
  // With phone and e-mail both on, the e-mail buttons are hidden here and e-mail moves to the
  // SocialLogin screen. Its button is therefore needed even if no social account is active.
  // Example: phone on, e-mail on, social off gives the phone field and this button; with phone off
  // it gives only the two e-mail buttons.
  const bySocialAccount = (byPhone && byEmail) || socialLogins.active;

  // Zel's page leads back here with a code.
  useLink('LoginOptions', async ({ code, state }) => {
    // A link without a code is ignored, with no alert: it has nothing to redeem, and the stored
    // state is left as it is.
    if (!code) return;
    // Checked first: anybody can send a link, and the action ends a sign-in that is under way.
    const isOurs = await redeemZelState(state).catch(captureException);
    // A state that isn't ours ends in the alert, and a sign-in under way goes on undisturbed.
    if (isOurs) dispatch(loginZel(code));
    else showErrorAlert();
  });
  // Runs when the screen opens and again when the closest branch changes, because the terms are
  // requested for a branch. The branch may still be unknown at first.
  useEffect(() => {
    dispatch(getTermsAndConditions({ branchId }));
  }, [dispatch, branchId]);
  useHardwareBack(() => navigation.goBack());

  return (
    <View style={[s.container, { paddingBottom }]}>
      <View style={s.scene}>
        <Image source={Images.loginBackground} style={s.picture} resizeMode="cover" />
        {welcomeText && <Title style={s.welcome}>{strings('Profile.welcomeTo')}</Title>}
        <View style={s.greeting}>
          {welcomeImage ? (
            <Image source={getImage(welcomeImage)} style={s.logo} resizeMode="contain" />
          ) : null}
          <Text style={s.hint}>
            {strings(byPhone ? 'Login.signUpWithPhone' : 'Login.signUpWithEmail')}
          </Text>
        </View>
      </View>
      <View style={s.form}>
        {isZelBusy ? (
          <View style={s.busy}>
            <Spinner size={40} color={Colors.colors.PRIMARY} />
          </View>
        ) : (
          <>
            {byPhone && (
              <PressArea
                accessibilityLabel={strings('Login.enterPhone')}
                onPress={() => navigation.navigate('PhoneRegistration')}
              >
                <Text style={s.label}>{strings('Login.enterPhone')}</Text>
                <PhoneFieldPicture initialCountry={initialCountryPhone} />
              </PressArea>
            )}
            {byEmail && !byPhone && (
              <View style={s.row}>
                <ButtonAuth
                  text={strings('Login.login').trim()}
                  isOutlined
                  onPress={() => navigation.navigate('Login')}
                />
                <ButtonAuth
                  text={strings('Login.signUp')}
                  onPress={() => navigation.navigate('SignUp')}
                />
              </View>
            )}
            {bySocialAccount && (
              <ButtonOpenSocialLogin onPress={() => navigation.navigate('SocialLogin')} />
            )}
          </>
        )}
      </View>
    </View>
  );
}
