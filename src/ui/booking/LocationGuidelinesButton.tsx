/*
 * Shows a row with a title and a forward arrow that leads to a screen with the full text. The text
 * travels as a navigation parameter together with the title, so the press loads nothing.
 */
import type { StyleProp, ViewStyle } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { PressArea } from '../components/PressArea';
import { Text } from '../components/Text';
import { forwardArrow } from '../icons/arrows';
import { Icon } from '../icons/Icon';
import { corners } from '../theme/corners';
import { createStyles } from '../theme/createStyles';
import { patchGround } from '../theme/ink';
import { textStyles } from '../theme/textStyles';

interface LocationGuidelinesButtonProps {
  /**
   * Missing or empty text leaves out the whole row, so callers can pass on what they have without
   * a check.
   */
  locationGuidelines?: string;
  style?: StyleProp<ViewStyle>;
}

/** Opens a station's own instructions for finding and returning its vehicles. */
export function LocationGuidelinesButton(props: LocationGuidelinesButtonProps) {
  // `style` is merged after the row's own style, so a caller can override its height, padding or
  // ground.
  const { locationGuidelines: text, style } = props;
  const colors = Colors.colors;
  const s = styles(colors);
  if (!text) return null;
  const title = strings('Booking.locationGuidelines');
  return (
    <PressArea
      onPress={() => NavigationService.navigate('TextScreen', { title, text })}
      style={[s.row, style]}
    >
      <Text style={s.label}>{title}</Text>
      <Icon name={forwardArrow()} size={24} color={colors.PRIMARY} />
    </PressArea>
  );
}

/**
 * `flexShrink` lets a long label wrap within the row instead of pushing the arrow out.
 */
const styles = createStyles((colors) => ({
  row: {
    minHeight: 48,
    paddingHorizontal: 16,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    borderRadius: corners.control,
    backgroundColor: patchGround(colors),
  },
  label: { flexShrink: 1, ...textStyles.detail, fontWeight: '500' },
}));
