/*
 * Lays out an icon box beside a title and a text, with no state or store access of its own. The
 * caller supplies content, icon colour and optional styles; the palette is read anew on each
 * render.
 */
import { type StyleProp, type TextStyle, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/palette';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { textStyles } from '@/ui/theme/textStyles';

interface InfoCardWithIconProps {
  iconName: string;
  iconColor: string;
  iconSize: number;
  title: string;
  text: string;
  /** Added to the card's own styles. */
  containerCustomStyles?: StyleProp<ViewStyle>;
  /**
   * The custom styles come last in their arrays, so they win over the card's own: a
   * backgroundColor given here replaces the SUCCESS ground.
   */
  iconContainerCustomStyles?: StyleProp<ViewStyle>;
  iconCustomStyles?: StyleProp<ViewStyle>;
  textSectionCustomStyles?: StyleProp<ViewStyle>;
  titleCustomStyles?: StyleProp<TextStyle>;
  /**
   * Can also override the grey that is chosen by COLORMODE.
   */
  textCustomStyles?: StyleProp<TextStyle>;
}

/** A card with a picture, a title and a text about the vehicle. */
export function InfoCardWithIcon(props: InfoCardWithIconProps) {
  const s = styles(Colors.colors);
  return (
    <View style={[s.card, props.containerCustomStyles]}>
      <View style={[s.icon, props.iconContainerCustomStyles]}>
        <View style={props.iconCustomStyles}>
          <Icon name={props.iconName} size={props.iconSize} color={props.iconColor} />
        </View>
      </View>
      <View style={[s.texts, props.textSectionCustomStyles]}>
        <Text numberOfLines={2} style={[s.title, props.titleCustomStyles]}>
          {props.title}
        </Text>
        <Text numberOfLines={3} style={[s.text, props.textCustomStyles]}>
          {props.text}
        </Text>
      </View>
    </View>
  );
}

/**
 * The card's minimum height equals the icon box's 60, so a short text doesn't make it lower, while
 * longer texts, up to two title lines and three text lines, can make it grow.
 */
const styles = createStyles((colors) => ({
  card: { minHeight: 60, flexDirection: 'row', alignItems: 'center', gap: 14 },
  icon: {
    width: 60,
    height: 60,
    borderRadius: corners.sign,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.SUCCESS,
  },
  texts: { flex: 1, gap: 2 },
  title: { ...textStyles.note, fontWeight: '500' },
  text: {
    ...textStyles.note,
    fontWeight: '500',
    color: colors.COLORMODE ? colors.GRAY_400 : colors.GRAY_1000,
  },
}));
