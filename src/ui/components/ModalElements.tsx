/*
 * Supplies the pieces that a dialog's body is put together from: a header, texts, separators, rows
 * of label and value, and rows that show a way to pay. The pieces hold no state and don't depend
 * on each other; what they share is one style sheet, which each asks for with the current palette
 * when it renders. Spacing comes mostly from the pieces' own margins, so a caller stacks them and
 * passes a style where the space should differ.
 */
import {
  type ImageSourcePropType,
  type StyleProp,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { Colors, staticColors } from '@/core/palette';
import type { PaymentSource } from '@/core/records/payment';
import { sourceName } from '@/core/utils/paymentSource';
import { limitTextLength } from '@/core/utils/text';
import { createStyles } from '../theme/createStyles';
import { ink } from '../theme/ink';
import { textStyles } from '../theme/textStyles';
import { CreditCardIcon } from './CreditCardIcon';
import { PressArea } from './PressArea';
import { Text } from './Text';

interface ModalHeaderProps {
  /**
   * Marked as a header for screen readers, unlike `additionalHeader`.
   */
  headerText?: string;
  /** Stands at the other end of the row. */
  additionalHeader?: string;
  containerStyle?: StyleProp<ViewStyle>;
  /**
   * Reaches `headerText` only; `additionalHeader` keeps the standard look.
   */
  customTextStyle?: StyleProp<TextStyle>;
}

export function ModalHeader({
  headerText,
  additionalHeader,
  containerStyle,
  customTextStyle,
}: ModalHeaderProps) {
  const s = styles(Colors.colors);
  return (
    <View style={containerStyle}>
      <View style={s.ends}>
        <Text accessibilityRole="header" style={[s.header, customTextStyle]}>
          {headerText}
        </Text>
        {additionalHeader ? <Text style={s.header}>{additionalHeader}</Text> : null}
      </View>
    </View>
  );
}

/**
 * Both variants share the colour and the bottom margin of 20. The second style in the array wins
 * where the two overlap. A paragraph without text gets the description style, so the paragraph's
 * top margin of 5 is not added for nothing.
 */
export function ModalText({ text, isParagraph }: { text?: string; isParagraph?: boolean }) {
  const s = styles(Colors.colors);
  return <Text style={[s.text, isParagraph && text ? s.paragraph : s.description]}>{text}</Text>;
}

interface ModalSeparatorProps {
  hasLine?: boolean;
  /** Replaces the space above and below. */
  style?: StyleProp<ViewStyle>;
}

/**
 * Without a line this is only empty space. With one it takes 41 points by default: 20 above, the
 * line of 1, and 20 below.
 */
export function ModalSeparator({ hasLine, style }: ModalSeparatorProps) {
  const s = styles(Colors.colors);
  // Any given style drops the default margins altogether, so one that sets only a colour leaves no
  // space around the line.
  return <View style={[hasLine && s.line, style ?? s.space]} />;
}

/**
 * The value may shrink and is at most as wide as the row, so a long one moves below its label and
 * breaks into lines there instead of running off the edge.
 */
export function ModalTextBlock({ leftText, rightText }: { leftText?: string; rightText?: string }) {
  const s = styles(Colors.colors);
  return (
    <View style={[s.ends, s.row]}>
      <Text style={s.label}>{leftText}</Text>
      <Text style={s.value}>{rightText}</Text>
    </View>
  );
}

interface ModalCardProps {
  /**
   * Without a card nothing is drawn, not even the link to choose one.
   */
  card?: Partial<PaymentSource>;
  /**
   * The link appears only if this has text; a callback alone doesn't show it.
   */
  textButtonText?: string;
  textButtonOnPress?: () => void;
  /**
   * Goes on both the card and the link. Each has a top margin of 20, so one override moves them
   * together and they stay level.
   */
  customCardStyle?: StyleProp<ViewStyle>;
}

/** A payment source, and a link to choose another one. */
export function ModalCard({
  card,
  textButtonText,
  textButtonOnPress,
  customCardStyle,
}: ModalCardProps) {
  const s = styles(Colors.colors);
  // Has to come before `sourceName`, which needs a card to name.
  if (!card) return null;
  const name = sourceName(card);
  return (
    <View style={[s.center, s.row]}>
      <View style={[s.card, s.source, customCardStyle]}>
        <CreditCardIcon card={card} />
        <Text numberOfLines={1} style={s.cardName}>
          {limitTextLength(name, 25)}
        </Text>
      </View>
      {textButtonText ? (
        <PressArea onPress={textButtonOnPress} hitSlop={14} style={[s.switch, customCardStyle]}>
          <Text style={s.switchText}>{textButtonText}</Text>
        </PressArea>
      ) : null}
    </View>
  );
}

/**
 * Unlike `ModalCard`, this takes a ready picture instead of a payment source, and offers no link
 * to change it.
 */
interface ModalCardIconProps {
  icon: ImageSourcePropType;
  text?: string;
  /**
   * Applied after the card's own style, so it can take away the top margin of 20.
   */
  customCardStyle?: StyleProp<ViewStyle>;
}

/** A way to pay that is not a card. */
export function ModalCardIcon({ icon, text, customCardStyle }: ModalCardIconProps) {
  const s = styles(Colors.colors);
  return (
    <View style={s.row}>
      <View style={[s.card, customCardStyle]}>
        <CreditCardIcon icon={icon} customStyle={s.picture} />
        {text ? <Text style={s.methodName}>{text}</Text> : null}
      </View>
    </View>
  );
}

/**
 * `header`, `label` and `methodName` use the strong ink, while running text and values use the
 * grey, which turns white when `COLORMODE` is set. The blue of the link and the grey of the line
 * are fixed and don't follow the palette.
 */
const styles = createStyles((colors) => {
  const black = ink(colors);
  const grey = colors.COLORMODE ? colors.WHITE : colors.GRAY_700;
  return {
    // On a narrow screen the second piece goes below the first.
    ends: {
      flexDirection: 'row',
      flexWrap: 'wrap',
      columnGap: 12,
      justifyContent: 'space-between',
      alignItems: 'center',
    },
    center: { flexDirection: 'row', alignItems: 'center' },
    row: { marginVertical: 10 },
    // The same in every palette.
    line: { height: 1, backgroundColor: staticColors.GRAY_600 },
    space: { marginVertical: 20 },
    header: {
      flexShrink: 1,
      ...textStyles.heading,
      fontWeight: '700',
      color: black,
    },
    text: {
      marginBottom: 20,
      fontWeight: '500',
      color: grey,
    },
    description: textStyles.detail,
    paragraph: { marginTop: 5, ...textStyles.caption },
    label: { ...textStyles.detail, fontWeight: '700', color: black },
    value: {
      flexShrink: 1,
      maxWidth: '100%',
      ...textStyles.detail,
      fontWeight: '500',
      color: grey,
    },
    card: { flexDirection: 'row', alignItems: 'center', marginTop: 20 },
    source: { flex: 1 },
    picture: { height: 20, marginEnd: 10 },
    cardName: { flexShrink: 1, marginStart: 10 },
    switch: { marginTop: 20, marginStart: 12 },
    switchText: { ...textStyles.detail, fontWeight: '500', color: '#1479FD' },
    methodName: {
      flexShrink: 1,
      marginTop: 4,
      ...textStyles.note,
      fontWeight: '500',
      letterSpacing: -0.24,
      color: black,
    },
  };
});
