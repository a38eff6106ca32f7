import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { useEffect } from 'react';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { selectSupportMethods } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { launch } from '@/platform/launch';
import { selectTerms } from '@/signin/store/selectors';
import { HeaderCloseButton } from '@/ui/components/HeaderButtons';
import { Title } from '@/ui/components/Title';
import { Theme } from '@/ui/theme/theme';
import { WebPage } from './WebPage';

/** Shown to signed-out riders as well: it is their only way back. */
const pageOptions = (titleKey: string) => (): NativeStackNavigationOptions => {
  const theme = Theme(Colors.colors);
  return {
    headerShown: true,
    headerStyle: theme.headerStyleBackground,
    headerShadowVisible: false,
    headerTitle: () => <Title style={theme.headerTitle}>{strings(titleKey)}</Title>,
    gestureEnabled: false,
    headerRight: () => <HeaderCloseButton onPress={NavigationService.back} />,
  };
};

export const FAQNavigationOptions = pageOptions('FAQ.headerTitle');
export const feedbackNavigationOptions = pageOptions('Feedback.headerTitle');
export const privacyNavigationOptions = pageOptions('Privacy.headerTitle');
export const termsNavigationOptions = pageOptions('Terms.Terms');

/** The help centre. */
export function FAQ() {
  const address = useSelector(selectSupportMethods)?.faqUrl;
  useEffect(
    () =>
      launch.onBack(() => {
        NavigationService.back();
        return true;
      }),
    [],
  );
  return <WebPage uri={address || strings('FAQ.link')} />;
}

/** The contact form; it reads these fields from its address. */
export const Feedback = () => (
  <WebPage uri={`${strings('Feedback.link')}?firstName=&lastName=&email=`} />
);

export function Privacy() {
  const address = useSelector(selectTerms).termsAndConditions?.privacyGuidelinesUrl;
  return <WebPage uri={address || strings('Privacy.link')} />;
}

export function Terms() {
  const address = useSelector(selectTerms).termsAndConditions?.termsAndConditionsUrl;
  return <WebPage uri={address || strings('Terms.link')} />;
}
