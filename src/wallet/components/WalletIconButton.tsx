/*
 * Draws a wallet button in one of two layouts: a box with the icon above the text, for a row of
 * several buttons, or a wide row with a chevron when it stands alone. In both, an optional label
 * at the bottom marks what the rider already has. The parent supplies texts, colours and the
 * layout flag, and the button keeps no state.
 */
import { View } from 'react-native';
import { width } from '@/core/config';
import { Colors } from '@/core/palette';
import { paymentStyles } from '@/payments/components/paymentStyles';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { forwardChevron } from '@/ui/icons/arrows';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, inkOn } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';

interface WalletIconButtonProps {
  iconName: string;
  text: string;
  onPress(): void;
  /** The text of a label, such as "Active", on what the rider already has. */
  activeText?: string;
  /** The only button in its row. */
  singleButton: boolean;
  customIconColor: string;
  activeColor: string;
}

export function WalletIconButton({
  iconName,
  text,
  onPress,
  activeText,
  singleButton,
  customIconColor,
  activeColor,
}: WalletIconButtonProps) {
  const colors = Colors.colors;
  const p = paymentStyles(colors);
  const s = styles(colors);
  // The lettering is derived from the label's background, so a change of activeColor carries over
  // to the text.
  const labelInk = inkOn(activeColor);
  // The flag has to switch the panel, text and label styles together, since each set is sized for
  // its own layout. An empty activeText gives no label, just like a missing one.
  return (
    <PressArea onPress={onPress} style={[p.panel, p.fill, singleButton ? [p.row, s.wide] : s.box]}>
      <Icon name={iconName} size={28} color={customIconColor} />
      <Text numberOfLines={1} adjustsFontSizeToFit style={singleButton ? s.wideText : s.boxText}>
        {text}
      </Text>
      {singleButton && <Icon name={forwardChevron()} size={20} color={faintInk(colors)} />}
      {activeText ? (
        <View style={[s.label, singleButton ? s.tab : s.band, { backgroundColor: activeColor }]}>
          <Text style={[s.labelText, { color: labelInk }]}>{activeText.toUpperCase()}</Text>
        </View>
      ) : null}
    </PressArea>
  );
}

/**
 * The label is positioned absolutely, so it lies over the bottom 16 points and doesn't move the
 * icon or text. As a band it is pinned to both sides and spans the box, and as a tab it is pinned
 * to the end with a width of 88. Below a screen width of 360 the box uses the caption style, so
 * 359 gets it and 360 doesn't. In the wide layout flex: 1 lets the text push the chevron to the
 * end.
 */
const styles = createStyles(() => ({
  box: { height: 104, gap: 8, alignItems: 'center', justifyContent: 'center' },
  boxText: { ...(width < 360 ? textStyles.caption : textStyles.note), fontWeight: '600' },
  wide: { height: 65 },
  wideText: { flex: 1, ...textStyles.heading, fontWeight: '600' },
  label: {
    position: 'absolute',
    bottom: 0,
    end: 0,
    height: 16,
    borderBottomEndRadius: corners.control,
    alignItems: 'center',
    justifyContent: 'center',
  },
  band: { start: 0, borderBottomStartRadius: corners.control },
  tab: { width: 88, borderTopStartRadius: corners.control },
  labelText: { ...textStyles.tiny, fontWeight: '700', letterSpacing: 0.6 },
}));
