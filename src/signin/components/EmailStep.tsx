/*
 * Draws the question for an e-mail address with its field and an optional note. It holds no state:
 * the parent keeps the address, judges it and decides what a submit leads to.
 */
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { stylesHeadings } from '@/ui/theme/forms';
import { FormField } from './FormField';
import { styles } from './formStyles';

interface EmailStepProps {
  email: string;
  setEmail: (email: string) => void;
  /**
   * Called by the keyboard's return key, whatever has been typed, so the caller must check the
   * entry.
   */
  onSubmit: () => void;
  editable: boolean;
  /** Drawn below the field. */
  note?: string;
}

export function EmailStep({ email, setEmail, onSubmit, editable, note }: EmailStepProps) {
  const colors = Colors.colors;
  // Serves as the heading and as the field's name for screen readers, since the placeholder has
  // another text.
  const label = strings('Login.enterEmail');
  return (
    <>
      <Title accessibilityRole="header" style={styles(colors).question}>
        {label}
      </Title>
      <FormField
        accessibilityLabel={label}
        value={email}
        onChangeText={setEmail}
        onSubmitEditing={onSubmit}
        editable={editable}
        autoFocus
        placeholder={strings('SignUp.email')}
        keyboardType="email-address"
        textContentType="emailAddress"
        autoComplete="email"
        autoCapitalize="none"
        returnKeyType="next"
      />
      {note ? <Text style={stylesHeadings(colors).paragraph}>{note}</Text> : null}
    </>
  );
}
