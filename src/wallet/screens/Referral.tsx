/*
 * Shows the rider's referral code on a button and passes it on through the system's share sheet.
 * The code comes from the customer record, the app's name and the web address from the main
 * settings, and the wording from the texts under one key prefix. Nothing is written to the store;
 * the result of sharing is merely logged.
 */
import { View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { selectMainSettings } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { captureException } from '@/core/telemetry/errorReporter';
import { strings } from '@/core/texts/strings';
import { shareSheet } from '@/platform/share';
import { selectCustomer } from '@/signin/store/selectors';
import { ButtonIconRight } from '@/ui/components/ButtonIconRight';
import { Footer } from '@/ui/components/Footer';
import { pageHeader } from '@/ui/components/pageHeader';
import { Text } from '@/ui/components/Text';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { Icon } from '@/ui/icons/Icon';
import { pageStyles } from '@/ui/theme/pageStyles';

export const referralNavigationOptions = () =>
  pageHeader({ title: 'Referral.headerTitle', onClose: NavigationService.back });

/**
 * Takes the part of the key after the prefix: text('join') looks up Referral.join.
 */
const text = (key: string) => strings(`Referral.${key}`);

/** The rider's own code, for friends. */
export function Referral() {
  const colors = Colors.colors;
  const s = pageStyles(colors);
  // The same value is the button's title and part of the shared message, so what friends receive
  // is what the rider sees.
  const { referralCode } = useSelector(selectCustomer);
  const { name, websiteReferral } = useSelector(selectMainSettings);
  useHardwareBack(() => NavigationService.navigate('Map'));

  // The four parts of the message are joined without a separator, so the texts around the code
  // must bring their own spaces and punctuation. The error handler is the second argument of then,
  // so it gets a rejection of the share sheet but not an error thrown by the logging callback.
  const share = () =>
    shareSheet
      .open({
        title: `${text('join')} ${name}`,
        message: [text('useCode'), referralCode, text('andGet'), text('credit')].join(''),
        url: websiteReferral,
        subject: text('follow'),
      })
      .then((result) => console.log('Invitation', result), captureException);

  return (
    <View style={s.screen}>
      <View style={[s.centre, { gap: 28 }]}>
        <Icon name="user-plus" size={112} color={colors.GRAY_300} />
        <Text style={s.message}>{text('shareCode')}</Text>
      </View>
      <Footer>
        <View style={{ alignItems: 'center', gap: 12, paddingBottom: 15 }}>
          <Text accessibilityRole="header" style={s.name}>
            {text('inviteCode')}
          </Text>
          <ButtonIconRight
            colors={colors}
            title={referralCode}
            onPress={share}
            containerStyles={{ backgroundColor: colors.PRIMARY }}
          >
            <Icon
              name="share"
              size={22}
              color={colors.COLORMODE ? colors.BLACK_100 : colors.WHITE}
            />
          </ButtonIconRight>
        </View>
      </Footer>
    </View>
  );
}
