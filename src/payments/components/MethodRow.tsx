/*
 * Draws one pressable row with a mark in front, a text, and a spinner or chevron at the end. It
 * keeps no state: the caller's two flags go to the press area and also choose what stands at the
 * end, so a list can let one row spin while the others wait.
 */
import { Image, type ImageSourcePropType, View } from 'react-native';
import { Colors } from '@/core/palette';
import type { PaymentSource } from '@/core/records/payment';
import { CreditCardIcon } from '@/ui/components/CreditCardIcon';
import { PressArea } from '@/ui/components/PressArea';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { forwardChevron } from '@/ui/icons/arrows';
import { Icon } from '@/ui/icons/Icon';
import { createStyles } from '@/ui/theme/createStyles';
import { ink } from '@/ui/theme/ink';
import { paymentStyles } from './paymentStyles';

interface MethodRowProps {
  /**
   * Expected ready for display, not as a key; it is also read out as the row's label.
   */
  text: string;
  onPress(): void;
  /** Shown in front: this picture, else this source's brand, else a plain card. */
  picture?: ImageSourcePropType;
  source?: PaymentSource;
  /** This row's own work is under way. */
  inProgress?: boolean;
  /** Another row's work is under way. */
  disabled?: boolean;
}

/** A row of the list of ways to pay. */
export function MethodRow({
  text,
  onPress,
  picture,
  source,
  inProgress,
  disabled,
}: MethodRowProps) {
  const colors = Colors.colors;
  const p = paymentStyles(colors);
  const s = styles(colors);
  // The end of the row has a spinner during the row's own work, nothing while it is disabled, and
  // otherwise the chevron. With both flags set the spinner wins.
  return (
    <PressArea
      accessibilityLabel={text}
      guarded
      onPress={onPress}
      busy={inProgress}
      disabled={disabled}
      style={[p.panel, p.row]}
    >
      <View style={s.mark}>
        {picture && <Image source={picture} resizeMode="contain" style={s.picture} />}
        {source && <CreditCardIcon card={source} customStyle={s.picture} />}
        {!picture && !source && <Icon name="credit-card" size={24} color={ink(colors)} />}
      </View>
      <Text style={p.rowText}>{text}</Text>
      {inProgress && <Spinner size={24} color={colors.PRIMARY} />}
      {!inProgress && !disabled && (
        <Icon name={forwardChevron()} size={20} color={colors.PRIMARY} />
      )}
    </PressArea>
  );
}

/**
 * The mark has a fixed size, so the texts of neighbouring rows start at the same place whether a
 * picture, a brand or the smaller icon stands in front.
 */
const styles = createStyles(() => ({
  mark: { width: 40, height: 30, alignItems: 'center', justifyContent: 'center' },
  picture: { width: 40, height: 26, marginTop: 0, marginStart: 0 },
}));
