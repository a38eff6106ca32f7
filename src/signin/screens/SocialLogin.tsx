/*
 * Lists the social accounts as buttons and starts the sign-in of the one that is pressed. A button
 * needs the tenant's setting and a provider that works here: a kit in this build, or a complete
 * configuration for Zel. Apple, Google and Facebook run as store actions, while Zel opens a page
 * whose answer arrives by link on the LoginOptions screen. The store names the account that is
 * under way, and its button shows the progress.
 */
import { StyleSheet, View } from 'react-native';
import { APPLE_LOGIN_MINIMUM_VERSION } from '@/core/constants';
import type { ScreenProps } from '@/core/navigation';
import type { SocialLoginType } from '@/core/records/customer';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { captureException } from '@/core/telemetry/errorReporter';
import { strings } from '@/core/texts/strings';
import { showErrorAlert } from '@/core/utils/showErrorAlert';
import { device } from '@/platform/device';
import { socialSignIn } from '@/platform/socialSignIn';
import { Images } from '@/ui/images';
import { AgreementLine } from '../components/AgreementLine';
import { ButtonSocialLogin } from '../components/ButtonSocialLogin';
import { FormPage } from '../components/FormPage';
import { loginApple, loginFacebook, loginGoogle } from '../store/actions';
import {
  selectLoginSettings,
  selectSocialLoginUnderWay,
  selectZelSettings,
} from '../store/selectors';
import { isZelConfigured, openZel } from '../zel';
import { formHeader } from './header';

export const socialLoginNavigationOptions = ({ navigation }: ScreenProps<'SocialLogin'>) =>
  formHeader('Login.socialLoginTitle', { close: () => navigation.goBack() });

/**
 * Only the major version counts: "12.5" is read as 12. A version that isn't a number gives NaN,
 * which fails the comparison, so the button stays hidden.
 */
const hasApple = () =>
  socialSignIn.has('APPLE') &&
  Number.parseInt(device.systemVersion, 10) >= APPLE_LOGIN_MINIMUM_VERSION;

/** The accounts that the tenant accepts, if this build has the provider's kit. */
export function SocialLogin({ navigation }: ScreenProps<'SocialLogin'>) {
  const dispatch = useDispatch();
  // E-mail is offered here only if phone is on too, because LoginOptions then shows just the phone
  // field. With e-mail alone, that screen has its own buttons for it.
  const { active, phone, email, socialLogins } = useSelector(selectLoginSettings);
  const zel = useSelector(selectZelSettings);
  const underWay = useSelector(selectSocialLoginUnderWay);

  // Switches off all the providers at once, whatever their own settings say. The e-mail button
  // doesn't depend on it.
  const offered = socialLogins.active ? socialLogins : undefined;
  // `underWay` holds a single type, so at most one button shows progress.
  const stateOf = (socialType: SocialLoginType) => ({
    socialType,
    inProgress: underWay === socialType,
  });
  // Opening the page isn't a store action, so a failure has to be reported and shown here. It
  // covers only the opening; what the rider does on the page comes back through the link.
  const goToZel = () =>
    openZel(zel).catch((error) => {
      captureException(error);
      showErrorAlert();
    });

  return (
    <FormPage>
      <View style={styles.buttons}>
        {offered?.apple && hasApple() && (
          <ButtonSocialLogin
            {...stateOf('APPLE')}
            text={strings('Login.apple')}
            onPress={() => dispatch(loginApple())}
          />
        )}
        {offered?.google && socialSignIn.has('GOOGLE') && (
          <ButtonSocialLogin
            {...stateOf('GOOGLE')}
            text={strings('Login.google')}
            logo={Images.googleLogo}
            onPress={() => dispatch(loginGoogle())}
          />
        )}
        {offered?.facebook && socialSignIn.has('FACEBOOK') && (
          <ButtonSocialLogin
            {...stateOf('FACEBOOK')}
            text={strings('Login.facebook')}
            logo={Images.facebookLogo}
            onPress={() => dispatch(loginFacebook())}
          />
        )}
        {active && phone && email && (
          <ButtonSocialLogin
            text={strings('Login.emailLogin')}
            onPress={() => navigation.navigate('Login')}
          />
        )}
        {offered?.zel && isZelConfigured(zel) && (
          <ButtonSocialLogin
            {...stateOf('ZEL_OPENID')}
            text={strings('Login.zel')}
            logo={Images.zelLogo}
            onPress={goToZel}
          />
        )}
        <AgreementLine />
      </View>
    </FormPage>
  );
}

const styles = StyleSheet.create({ buttons: { gap: 14, paddingTop: 24 } });
