/*
 * Draws whatever icon it is given above two centred lines of text, the value in the stronger ink
 * and the title in the softer one.
 */
import type { ReactNode } from 'react';
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/palette';
import { createStyles } from '../theme/createStyles';
import { ink, softInk } from '../theme/ink';
import { textStyles } from '../theme/textStyles';
import { Text } from './Text';

interface IconTitleProps {
  /** The icon. */
  children?: ReactNode;
  /**
   * A zero is shown as 0, because the value goes into the text without a check.
   */
  value?: string | number;
  title?: string;
  /**
   * Applied to both the value and the title, after their own styles. Inside the component this
   * name hides the imported `textStyles`, which the style sheet below still uses.
   */
  textStyles?: StyleProp<TextStyle>;
  containerStyles?: StyleProp<ViewStyle>;
}

/** An icon over a value and what it counts; shares its row equally with its neighbours. */
export function IconTitle({ children, value, title, textStyles, containerStyles }: IconTitleProps) {
  const s = styles(Colors.colors);
  return (
    <View style={[s.column, containerStyles]}>
      {children}
      <Text style={[s.value, textStyles]}>{value}</Text>
      <Text style={[s.title, textStyles]}>{title}</Text>
    </View>
  );
}

const styles = createStyles((colors) => ({
  column: { flex: 1, alignItems: 'center', justifyContent: 'center' },
  value: {
    ...textStyles.value,
    fontWeight: '500',
    textAlign: 'center',
    marginTop: 10,
    color: ink(colors),
  },
  title: {
    ...textStyles.caption,
    fontWeight: '500',
    textAlign: 'center',
    marginTop: 5,
    color: softInk(colors),
  },
}));
