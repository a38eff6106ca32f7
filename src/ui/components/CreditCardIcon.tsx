/*
 * Picks a picture for a payment source and a size to go with it. A known brand wins over the
 * caller's `icon`, and without either a drawn card in the colour of the current mode appears.
 */
import {
  Image,
  type ImageSourcePropType,
  type ImageStyle,
  type StyleProp,
  StyleSheet,
} from 'react-native';
import { AMEX, APPLE_PAY_CARDS, MASTER_CARD, PAYPAL, VISA } from '@/core/constants';
import { Colors } from '@/core/palette';
import type { PaymentSource } from '@/core/records/payment';
import { Icon } from '../icons/Icon';
import { Images } from '../images';

interface CreditCardIconProps {
  card?: Partial<PaymentSource>;
  /** For a way to pay that has no brand. */
  icon?: ImageSourcePropType;
  customStyle?: StyleProp<ImageStyle>;
}

/**
 * Looks at own keys only, so a brand such as `toString` doesn't match an inherited property.
 */
const isApplePay = (brand: string) => Object.hasOwn(APPLE_PAY_CARDS, brand);

/**
 * PayPal is known by its type and needs no brand, so it is tested before the check for a missing
 * one.
 */
function pictureOf({ type, brand, brandNormalized }: Partial<PaymentSource>) {
  if (type === PAYPAL) return Images.paypal;
  if (!brand) return undefined;
  if (isApplePay(brand)) return Images.applePay;
  if (brand === AMEX) return Images.amex;
  if (brand === MASTER_CARD || brandNormalized === MASTER_CARD) return Images.mastercard;
  if (brand === VISA || brand === 'visa') return Images.visa;
  return undefined;
}

/** The brand of a payment source, or a plain card for an unknown one. */
export function CreditCardIcon({ card = {}, icon, customStyle }: CreditCardIconProps) {
  const picture = pictureOf(card) ?? icon;
  if (picture === undefined) {
    const colors = Colors.colors;
    return (
      <Icon
        name="credit-card"
        size={32}
        color={colors.COLORMODE ? colors.WHITE : colors.BLACK_100}
      />
    );
  }
  // The size follows the card, not the picture, so a caller's `icon` for an unknown brand gets 50
  // by 32.
  const size =
    card.type === PAYPAL ? styles.paypal : card.brand === AMEX ? styles.amex : styles.card;
  return (
    <Image
      source={picture}
      resizeMode="contain"
      accessibilityIgnoresInvertColors
      style={[size, customStyle, isApplePay(card.brand ?? '') && styles.applePay]}
    />
  );
}

/**
 * `applePay` is merged last, so its height of 50 beats `customStyle`, while a width set there
 * still counts.
 */
const styles = StyleSheet.create({
  card: { width: 50, height: 32, marginTop: -2 },
  amex: { width: 40, height: 40, marginTop: -2 },
  paypal: { width: 25, height: 25, marginStart: 5 },
  applePay: { height: 50 },
});
