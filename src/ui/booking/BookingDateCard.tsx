/*
 * Draws two lines, a title above a time, each with an optional icon. A part whose property is
 * absent is left out, while the two lines themselves stay. It holds no state and reacts to no
 * press.
 */
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/palette';
import { Text } from '../components/Text';
import { Icon } from '../icons/Icon';
import { createStyles } from '../theme/createStyles';
import { faintInk } from '../theme/ink';
import { textStyles } from '../theme/textStyles';

interface BookingDateCardProps {
  icon?: string;
  title?: string;
  /** Gives title and time the same style. */
  isBookingToday?: boolean;
  /**
   * Without it the second line is indented by 16, the width of an icon. The time then starts at 16
   * + 6 = 22, just like a title that has an icon.
   */
  secondIcon?: string;
  timeText?: string;
  /**
   * Applied after the card's own style, so it wins where both set the same value.
   */
  customContainerStyles?: StyleProp<ViewStyle>;
  /**
   * Reaches the icon of the title only; the second one keeps the palette's colour.
   */
  iconColor?: string;
}

/** A pick-up or return time under its title. */
export function BookingDateCard(props: BookingDateCardProps) {
  const { icon, title, isBookingToday, secondIcon, timeText, iconColor } = props;
  const colors = Colors.colors;
  const s = styles(colors);
  return (
    <View style={[s.card, props.customContainerStyles]}>
      <View style={s.line}>
        {icon ? <Icon name={icon} size={16} color={iconColor ?? colors.ACTIVE} /> : null}
        {title ? <Text style={[s.text, isBookingToday ? s.today : s.title]}>{title}</Text> : null}
      </View>
      <View style={[s.line, !secondIcon && s.indented]}>
        {secondIcon ? <Icon name={secondIcon} size={16} color={colors.ACTIVE} /> : null}
        {timeText ? (
          <Text style={[s.text, isBookingToday ? s.today : s.time]}>{timeText}</Text>
        ) : null}
      </View>
    </View>
  );
}

/**
 * `flexShrink` lets a long text wrap beside its icon instead of running out of the line.
 */
const styles = createStyles((colors) => ({
  card: { gap: 3 },
  line: { flexDirection: 'row', alignItems: 'center' },
  indented: { marginStart: 16 },
  text: { flexShrink: 1, marginStart: 6 },
  title: { ...textStyles.caption, fontWeight: '700', color: faintInk(colors) },
  time: { ...textStyles.body, fontWeight: '500' },
  today: { ...textStyles.note, fontWeight: '600' },
}));
