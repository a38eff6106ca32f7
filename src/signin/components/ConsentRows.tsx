/*
 * Draws two switches, one for the terms and one for the privacy guidelines, each with its
 * document's link. Both values belong to the parent, which decides what follows from them.
 */
import { strings } from '@/core/texts/strings';
import { SwitchRow } from './SwitchRow';
import { useTerms } from './useTerms';

interface ConsentRowsProps {
  terms: boolean;
  setTerms: (isAccepted: boolean) => void;
  privacy: boolean;
  setPrivacy: (isAccepted: boolean) => void;
}

/** The consents without which nobody can sign up. */
export function ConsentRows({ terms, setTerms, privacy, setPrivacy }: ConsentRowsProps) {
  // Undefined while there are no terms. An empty text also falls back to the translated one, which
  // `??` would not do.
  const links = useTerms();
  return (
    <>
      <SwitchRow
        value={terms}
        onValueChange={setTerms}
        text={strings('Terms.acceptTerms')}
        textLink={links?.termsAndConditionsText || strings('Terms.Terms')}
        link={links?.termsAndConditionsUrl}
      />
      <SwitchRow
        value={privacy}
        onValueChange={setPrivacy}
        text={strings('Terms.acceptPrivacy')}
        textLink={links?.privacyGuidelinesText || strings('Terms.Privacy')}
        link={links?.privacyGuidelinesUrl}
      />
    </>
  );
}
