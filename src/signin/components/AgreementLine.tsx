/*
 * Builds one centred sentence from translated pieces, in which the privacy and terms documents
 * become links once `useTerms` provides them. Until then, the same sentence stands as plain text.
 */
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { openExternalURL } from '@/core/utils/addresses';
import { Text } from '@/ui/components/Text';
import { TextLink } from '@/ui/components/TextLink';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk } from '@/ui/theme/ink';
import { useTerms } from './useTerms';

/** Names what the rider agrees to by signing in with another service's account. */
export function AgreementLine() {
  const s = styles(Colors.colors);
  const terms = useTerms();
  // A link needs both a text and an address. If either is missing or empty, the translated
  // fallback is shown without a link: a text without an address is dropped, not shown in place of
  // the fallback.
  const linkOr = (fallback: string, text?: string, url?: string) =>
    text && url ? (
      <TextLink style={s.link} onPress={() => openExternalURL(url)}>
        {text}
      </TextLink>
    ) : (
      fallback
    );
  return (
    <Text style={s.line}>
      {strings('Login.signInAgree')}{' '}
      {linkOr(strings('Terms.Privacy'), terms?.privacyGuidelinesText, terms?.privacyGuidelinesUrl)}{' '}
      {strings('Login.and')}{' '}
      {linkOr(strings('Terms.Terms'), terms?.termsAndConditionsText, terms?.termsAndConditionsUrl)}
    </Text>
  );
}

const styles = createStyles((colors) => ({
  line: { marginVertical: 12, textAlign: 'center', color: faintInk(colors) },
  link: { color: colors.ACTIVE, fontWeight: '600' },
}));
