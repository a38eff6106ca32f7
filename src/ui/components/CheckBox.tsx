/*
 * Draws a square that holds an icon while checked, and tells screen readers the same state. The
 * parent owns the value: a press only calls `onChange`, and the tick changes once the parent
 * renders with a new `isChecked`.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/palette';
import { Icon } from '../icons/Icon';
import { corners } from '../theme/corners';
import { createStyles } from '../theme/createStyles';
import { faintInk } from '../theme/ink';
import { PressArea } from './PressArea';

interface CheckBoxProps {
  isChecked?: boolean;
  /**
   * Gets no value, so the parent must work out the new state itself.
   */
  onChange?: () => void;
  iconName?: string;
  iconSize?: number;
  /**
   * Falls back to the palette's main colour, read at each render.
   */
  iconColor?: string;
  customContainerStyles?: StyleProp<ViewStyle>;
  customBoxStyles?: StyleProp<ViewStyle>;
  customIconContainerStyles?: StyleProp<ViewStyle>;
  accessibilityLabel?: string;
}

/** Has no state of its own: it shows `isChecked` and reports presses. */
export function CheckBox({
  isChecked = false,
  onChange,
  iconName = 'check',
  iconSize = 25,
  iconColor,
  customContainerStyles,
  customBoxStyles,
  customIconContainerStyles,
  accessibilityLabel,
}: CheckBoxProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  return (
    <PressArea
      onPress={onChange}
      accessibilityRole="checkbox"
      accessibilityState={{ checked: isChecked }}
      accessibilityLabel={accessibilityLabel}
      // The box is half as large as a fingertip.
      hitSlop={11}
      style={customContainerStyles}
    >
      <View style={[s.box, customBoxStyles]}>
        <View style={[s.tick, customIconContainerStyles]}>
          {isChecked && (
            <Icon name={iconName} size={iconSize} color={iconColor ?? colors.PRIMARY} />
          )}
        </View>
      </View>
    </PressArea>
  );
}

/**
 * The border takes 1 on each side, which leaves 20 of 22 for the tick. The default icon of 25 is
 * larger than that, and `overflow` cuts it off at the box. With the `hitSlop` of 11 around it, the
 * bare box takes touches over 44.
 */
const styles = createStyles((colors) => ({
  box: {
    width: 22,
    height: 22,
    borderWidth: 1,
    borderRadius: corners.tick,
    borderColor: faintInk(colors),
    overflow: 'hidden',
  },
  tick: { width: 20, height: 20, alignItems: 'center', justifyContent: 'center' },
}));
