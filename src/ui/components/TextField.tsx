import type { ComponentRef, Ref } from 'react';
import { TextInput, type TextInputProps } from 'react-native';
import { Colors, staticColors } from '@/core/palette';
import { getWritingDirection } from '@/core/utils/direction';
import { device } from '@/platform/device';
import { createStyles } from '../theme/createStyles';
import { noFocusBox } from '../theme/forms';
import { faintInk, ink } from '../theme/ink';

export type TextFieldHandle = ComponentRef<typeof TextInput>;

interface TextFieldProps extends Omit<TextInputProps, 'placeholderTextColor'> {
  ref?: Ref<TextFieldHandle>;
  /** For a field whose background is white in dark mode, too. */
  isOnWhite?: boolean;
}

/** The platform's text field without its own looks. Like `Text`, it ignores the system's text size. */
export function TextField({
  selectionColor = Colors.colors.ACTIVE,
  isOnWhite,
  style,
  ...props
}: TextFieldProps) {
  return (
    <TextInput
      accessibilityLabel={props.placeholder}
      underlineColorAndroid="transparent"
      placeholderTextColor={faintInk(isOnWhite ? staticColors : Colors.colors)}
      {...tint(selectionColor)}
      {...props}
      allowFontScaling={false}
      // On iPhones, text that is typed into a field with a line height isn't centred.
      style={[styles(Colors.colors).field, style, { lineHeight: undefined }]}
    />
  );
}

/**
 * Colours the cursor and its handles. With `selectionColor`, Android would also cover selected words with the full
 * colour.
 */
const tint = (color: TextInputProps['selectionColor']): TextInputProps =>
  device.os === 'ios'
    ? { selectionColor: color }
    : { cursorColor: color, selectionHandleColor: color };

const styles = createStyles((colors) => ({
  // Android's own padding would push the text away from the line's start.
  field: {
    padding: 0,
    color: ink(colors),
    writingDirection: getWritingDirection(),
    ...noFocusBox,
  },
}));
