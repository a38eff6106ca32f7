/*
 * Draws a text field with its label lying over it. The label rests where the text would be and
 * glides up in a smaller style as soon as the field has focus or content. Focus is the one thing
 * kept here. The text belongs to the caller, who has to pass `value` for the label to stay up
 * after the focus is gone.
 */
import { useState } from 'react';
import { type StyleProp, type TextInputProps, View, type ViewStyle } from 'react-native';
import Animated from 'react-native-reanimated';
import { Colors } from '@/core/palette';
import { getTextAlign } from '@/core/utils/direction';
import { TextField } from '@/ui/components/TextField';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, hairline, plainGround } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';

/**
 * `style` goes to the box around the field, hence a view style. The focus handlers are left out
 * because the component sets its own, which would replace those of a caller.
 */
type Props = Omit<TextInputProps, 'style' | 'onFocus' | 'onBlur'> & {
  style?: StyleProp<ViewStyle>;
};

/** A field whose placeholder becomes its label. */
export function FloatingLabelTextInput({ placeholder, style, ...input }: Props) {
  const s = styles(Colors.colors);
  const [hasFocus, setHasFocus] = useState(false);
  // A field with "Hi" keeps its label raised without focus. With an empty text the label comes
  // down again on blur.
  const isRaised = hasFocus || Boolean(input.value);
  return (
    <View style={[s.box, hasFocus && s.focused, style]}>
      <TextField
        {...input}
        accessibilityLabel={placeholder}
        onFocus={() => setHasFocus(true)}
        onBlur={() => setHasFocus(false)}
        style={s.text}
      />
      <Animated.Text
        aria-hidden
        allowFontScaling={false}
        style={[s.label, isRaised && s.raised, gliding]}
      >
        {placeholder}
      </Animated.Text>
    </View>
  );
}

/**
 * Animates each style value that differs between the two states, such as `top` going from 14 to 6.
 */
const gliding = { transitionProperty: 'all', transitionDuration: '150ms' } as const;

/**
 * The label takes no touches, so a press on it reaches the field below. The text starts 24 down to
 * leave room for the raised label, which is why the label is also kept from growing with the
 * system's font size.
 */
const styles = createStyles((colors) => ({
  box: {
    borderWidth: 2,
    borderRadius: corners.control,
    borderColor: colors.COLORMODE ? hairline(colors) : colors.GRAY_400,
    backgroundColor: plainGround(colors),
  },
  focused: { borderColor: colors.PRIMARY },
  label: {
    position: 'absolute',
    top: 14,
    start: 12,
    ...textStyles.body,
    color: faintInk(colors),
    pointerEvents: 'none',
  },
  raised: { top: 6, ...textStyles.caption },
  text: {
    flex: 1,
    marginTop: 24,
    paddingHorizontal: 12,
    ...textStyles.body,
    fontWeight: '500',
    letterSpacing: 0.5,
    textAlign: getTextAlign(),
    textAlignVertical: 'top',
  },
}));
