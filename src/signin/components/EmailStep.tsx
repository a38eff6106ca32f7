import { TextInput, View } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { Text } from '@/ui/components/Text';
import { stylesForm, stylesHeadings } from '@/ui/theme/forms';
import { styles } from './formStyles';

interface EmailStepProps {
  email: string;
  setEmail: (email: string) => void;
  onSubmit: () => void;
  editable: boolean;
  /** Stands below the field. */
  note?: string;
}

export function EmailStep({ email, setEmail, onSubmit, editable, note }: EmailStepProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  const label = strings('Login.enterEmail');
  return (
    <View style={s.fill}>
      <Text style={s.label}>{label}</Text>
      <View style={s.fieldRow}>
        <TextInput
          accessibilityLabel={label}
          value={email}
          onChangeText={setEmail}
          onSubmitEditing={onSubmit}
          editable={editable}
          autoFocus
          placeholder={strings('SignUp.email')}
          placeholderTextColor={colors.GRAY}
          keyboardType="email-address"
          textContentType="emailAddress"
          autoComplete="email"
          autoCorrect={false}
          autoCapitalize="none"
          returnKeyType="next"
          submitBehavior="submit"
          style={[stylesForm(colors).inputTextNoBorder, s.field]}
        />
      </View>
      {note ? <Text style={stylesHeadings(colors).paragraph}>{note}</Text> : null}
    </View>
  );
}
