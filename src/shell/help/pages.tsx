/*
 * Defines the help, contact, privacy and terms pages with their headers. Each page works out one
 * address and leaves the display to `HelpPage`. Except for the contact form, an address from the
 * store comes first and the one among the texts is the fallback.
 */
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { NavigationService } from '@/core/navigation';
import { selectSupportMethods } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { selectTerms } from '@/signin/store/selectors';
import { pageHeader } from '@/ui/components/pageHeader';
import { useHardwareBack } from '@/ui/components/useHardwareBack';
import { HelpPage } from './HelpPage';

/** Signed-out riders see this header, too, because it is their only way back. */
const pageOptions = (titleKey: string) => (): NativeStackNavigationOptions => ({
  ...pageHeader({ title: titleKey, onClose: NavigationService.back, gestureEnabled: false }),
  headerShown: true,
});

/**
 * These are functions, so a header is built when its options are asked for and not when the module
 * loads.
 */
export const FAQNavigationOptions = pageOptions('FAQ.headerTitle');
export const feedbackNavigationOptions = pageOptions('Feedback.headerTitle');
export const privacyNavigationOptions = pageOptions('Privacy.headerTitle');
export const termsNavigationOptions = pageOptions('Terms.Terms');

/** The help centre. */
export function FAQ() {
  // The fallback below uses `||`, so an empty address falls back just like a missing one.
  const address = useSelector(selectSupportMethods).faqUrl;
  useHardwareBack(NavigationService.back);
  return <HelpPage uri={address || strings('FAQ.link')} />;
}

/** The contact form; it reads these fields from its address. */
export const Feedback = () => (
  <HelpPage uri={`${strings('Feedback.link')}?firstName=&lastName=&email=`} />
);

export function Privacy() {
  // The terms may be absent, in which case the address is undefined and the fallback is used.
  const address = useSelector(selectTerms).termsAndConditions?.privacyGuidelinesUrl;
  return <HelpPage uri={address || strings('Privacy.link')} />;
}

export function Terms() {
  const address = useSelector(selectTerms).termsAndConditions?.termsAndConditionsUrl;
  return <HelpPage uri={address || strings('Terms.link')} />;
}
