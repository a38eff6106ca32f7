/*
 * Draws a short text on a small coloured label and picks dark or white lettering to suit the
 * background. The text stays on one line and shrinks if it doesn't fit.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/palette';
import { isLightColor } from '@/core/utils/colours';
import { Text } from '@/ui/components/Text';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { textStyles } from '@/ui/theme/textStyles';

interface StatusLabelProps {
  text: string;
  /** Red by default. */
  color?: string;
  containerStyles?: StyleProp<ViewStyle>;
}

/** A word on a coloured background, readable on every colour. */
export function StatusLabel({ text, color, containerStyles }: StatusLabelProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  // Resolved once, so that the contrast test below also covers the default colour.
  const backgroundColor = color ?? colors.DANGER;
  // The caller's styles come last and can override the label's own, as the ribbon of a ride pass
  // does with its corners.
  return (
    <View style={[s.label, { backgroundColor }, containerStyles]}>
      <Text
        numberOfLines={1}
        adjustsFontSizeToFit
        style={[s.text, isLightColor(backgroundColor) && s.dark]}
      >
        {text}
      </Text>
    </View>
  );
}

/**
 * Without alignSelf the label would stretch across a column whose children stretch by default.
 */
const styles = createStyles((colors) => ({
  label: {
    alignSelf: 'flex-start',
    paddingHorizontal: 7,
    paddingVertical: 3,
    borderRadius: corners.control,
  },
  text: {
    ...textStyles.tiny,
    fontWeight: '700',
    textAlign: 'center',
    color: colors.WHITE,
  },
  dark: { color: colors.BLACK_100 },
}));
