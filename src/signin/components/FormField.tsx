import type { ComponentRef, Ref } from 'react';
import { TextInput, type TextInputProps, View } from 'react-native';
import { Colors } from '@/core/palette';
import { stylesForm } from '@/ui/theme/forms';
import { styles } from './formStyles';

export type FormFieldHandle = ComponentRef<typeof TextInput>;

/** One underlined line of a form. The return key keeps the keyboard open for the next one. */
export function FormField(props: TextInputProps & { ref?: Ref<FormFieldHandle> }) {
  const colors = Colors.colors;
  const s = styles(colors);
  return (
    <View style={s.fieldRow}>
      <TextInput
        accessibilityLabel={props.placeholder}
        placeholderTextColor={colors.GRAY}
        autoCorrect={false}
        submitBehavior="submit"
        style={[stylesForm(colors).inputTextNoBorder, s.field]}
        {...props}
      />
    </View>
  );
}
