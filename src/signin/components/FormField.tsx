import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { TextField } from '@/ui/components/TextField';
import { stylesForm } from '@/ui/theme/forms';
import { styles } from './formStyles';

/** A form's text field with a line below. The return key leaves the keyboard open for the next field. */
export function FormField(props: ComponentProps<typeof TextField>) {
  const colors = Colors.colors;
  const s = styles(colors);
  return (
    <View style={s.fieldRow}>
      <TextField
        autoCorrect={false}
        submitBehavior="submit"
        style={[stylesForm(colors).inputTextNoBorder, s.field]}
        {...props}
      />
    </View>
  );
}
