/*
 * Splits the password rules into pieces of one sentence and styles each by its own check, anew
 * with each password passed in. It only informs; whether a password is accepted is decided
 * elsewhere.
 */
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { Text } from '@/ui/components/Text';
import { stylesHeadings } from '@/ui/theme/forms';
import { textStyles } from '@/ui/theme/textStyles';
import { MIN_PASSWORD_LENGTH, passwordHints } from '../entries';
import { styles } from './formStyles';

/** The rules for a new password, in a sentence whose parts turn green as they are met. */
export function PasswordNote({ password }: { password: string }) {
  const s = styles(Colors.colors);
  const { hasUpperCase, hasLowerCase, hasNumber, hasEightChars } = passwordHints(password);
  // The commas belong to the parts and change colour with them, while the words between keep the
  // paragraph's colour. If only `hasUpperCase` is false, just the first part stays in the
  // `missing` style.
  const part = (text: string, isMet: boolean) => (
    <Text style={[textStyles.detail, isMet ? s.met : s.missing]}>{text}</Text>
  );
  return (
    <Text style={stylesHeadings(Colors.colors).paragraph}>
      {`${strings('SignUp.passwordNote')} `}
      {part(`${strings('SignUp.oneUpperCase')}, `, hasUpperCase)}
      {part(`${strings('SignUp.oneLowerCase')}, `, hasLowerCase)}
      {part(strings('SignUp.oneNumber'), hasNumber)}
      {` ${strings('SignUp.and')} `}
      {part(
        `${strings('SignUp.minCharacters', { minCharacters: MIN_PASSWORD_LENGTH })}.`,
        hasEightChars,
      )}
    </Text>
  );
}
