/*
 * Draws the question for a password, with a field whose text can be uncovered by the eye button
 * beside it. The parent keeps the password and handles the submit; only the visibility is kept
 * here. `isNew` tells signing up from signing in and changes the hints given to the phone, not the
 * checks.
 */
import { type ReactNode, useState } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { PressArea } from '@/ui/components/PressArea';
import { TextField } from '@/ui/components/TextField';
import { Title } from '@/ui/components/Title';
import { Icon } from '@/ui/icons/Icon';
import { stylesForm } from '@/ui/theme/forms';
import { faintInk } from '@/ui/theme/ink';
import { styles } from './formStyles';

interface PasswordStepProps {
  password: string;
  setPassword: (password: string) => void;
  /**
   * Called by the keyboard's return key even for an empty password, so the caller must check it.
   */
  onSubmit: () => void;
  editable: boolean;
  /** For a new password the phone suggests a strong one. */
  isNew: boolean;
  /** Drawn below the field. */
  children: ReactNode;
}

export function PasswordStep({
  password,
  setPassword,
  onSubmit,
  editable,
  isNew,
  children,
}: PasswordStepProps) {
  // Lost when the step is unmounted, so a password is covered again whenever the form comes back
  // to it.
  const [showPassword, setShowPassword] = useState(false);
  const colors = Colors.colors;
  const s = styles(colors);
  const label = strings('Login.password');
  // The field is built here and not with `FormField`, because the eye has to share its row.
  // Correction and capitals are off, as they would alter a password while it is uncovered.
  return (
    <>
      <Title accessibilityRole="header" style={s.question}>
        {label}
      </Title>
      <View style={s.fieldRow}>
        <TextField
          accessibilityLabel={label}
          value={password}
          onChangeText={setPassword}
          onSubmitEditing={onSubmit}
          editable={editable}
          autoFocus
          secureTextEntry={!showPassword}
          placeholder={strings(isNew ? 'SignUp.password' : 'SignUp.insert')}
          textContentType={isNew ? 'newPassword' : 'password'}
          autoComplete={isNew ? 'new-password' : 'current-password'}
          autoCorrect={false}
          autoCapitalize="none"
          returnKeyType="done"
          submitBehavior="submit"
          style={[stylesForm(colors).inputTextNoBorder, s.field]}
        />
        <PressArea
          accessibilityLabel={strings(showPassword ? 'Label.hidePassword' : 'Label.showPassword')}
          onPress={() => setShowPassword(!showPassword)}
          style={s.eye}
        >
          <Icon name="eye" size={24} color={showPassword ? colors.ACTIVE : faintInk(colors)} />
        </PressArea>
      </View>
      {children}
    </>
  );
}
