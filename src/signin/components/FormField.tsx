import type { ComponentProps } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { TextField } from '@/ui/components/TextField';
import { stylesForm } from '@/ui/theme/forms';
import { styles } from './formStyles';

/** One underlined line of a form. The return key keeps the keyboard open for the next one. */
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
