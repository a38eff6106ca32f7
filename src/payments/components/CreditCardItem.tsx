/*
 * Shows one payment source as a tile with its brand, an owner line and a number line, and marks
 * the first of the list as the default. The button in the corner leads on by kind: a PayPal
 * account goes to the caller's sheet, while another source is put in the store and then opened on
 * the details page.
 */
import { View } from 'react-native';
import { APPLE_PAY_CARDS, PAYPAL } from '@/core/constants';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { PaymentSource } from '@/core/records/payment';
import { useDispatch } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { sourceName } from '@/core/utils/paymentSource';
import { limitTextLength } from '@/core/utils/text';
import { CreditCardIcon } from '@/ui/components/CreditCardIcon';
import { IconButton } from '@/ui/components/IconButton';
import { Text } from '@/ui/components/Text';
import { Tick } from '@/ui/components/Tick';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import { isApplePaySource } from '../sources';
import { setCardDetails } from '../store/actions';
import { paymentStyles } from './paymentStyles';
import { useWalletColor } from './useWalletColor';

interface CreditCardItemProps {
  card: PaymentSource;
  /** The first source is the default. */
  index: number;
  /** Opens the sheet of a PayPal account, which has no details page. */
  openPaypal(source: PaymentSource): void;
  /**
   * Only handed on to the details page; nothing on the tile depends on it.
   */
  userGroupId?: number;
}

/**
 * The limit given for both the owner line and the number line. `numberOfLines` still cuts a
 * shorter text that is too wide for the tile.
 */
const LONGEST_LINE = 16;

/**
 * The Apple Pay test comes first, so such a source shows the entry for its brand whatever its
 * `type` says; a brand without an entry gives undefined. The tile asks for this line only if
 * `card.owner` is set, so a PayPal account without an owner shows no line here either.
 */
function ownerLine(card: PaymentSource) {
  if (isApplePaySource(card)) return APPLE_PAY_CARDS[card.brand ?? ''];
  return card.type === PAYPAL ? strings('Payment.payPal') : card.owner;
}

/** The tile of one payment source. */
export function CreditCardItem({ card, index, openPaypal, userGroupId }: CreditCardItemProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  const dispatch = useDispatch();
  const marking = useWalletColor()('CREDIT_CARD_DEFAULT_INDICATOR', colors.SUCCESS);
  // The position decides, not a field of the card, so the caller must keep the default source at
  // the front of the list.
  const isDefault = index === 0;
  const numberLine = sourceName(card);

  const openPaymentDetails = () => {
    if (card.type === PAYPAL) return openPaypal(card);
    // The card travels through the store and the route carries just the group's id, so the store
    // has to be filled before the page opens.
    dispatch(setCardDetails({ card, defaultParam: isDefault }));
    NavigationService.navigate('CreditCardDetails', { userGroupId });
  };

  return (
    <View style={[paymentStyles(colors).panel, s.tile, isDefault && { borderColor: marking }]}>
      {isDefault && (
        <View
          accessible
          accessibilityRole="image"
          accessibilityLabel={strings('PaymentDetail.setDefault')}
          style={s.marker}
        >
          <Tick size={22} color={marking} />
        </View>
      )}
      <IconButton
        icon="more-horizontal"
        size={20}
        color={faintInk(colors)}
        accessibilityLabel={strings('Payment.detailsOf', { source: numberLine ?? '' })}
        onPress={openPaymentDetails}
        style={s.more}
      />
      <View style={s.brand}>
        <CreditCardIcon card={card} customStyle={s.picture} />
      </View>
      {card.owner ? (
        <Text numberOfLines={1} style={s.owner}>
          {limitTextLength(ownerLine(card), LONGEST_LINE)}
        </Text>
      ) : null}
      <Text numberOfLines={1} style={s.number}>
        {limitTextLength(numberLine, LONGEST_LINE)}
      </Text>
    </View>
  );
}

/**
 * Every tile has the border of 2, transparent at first, so that colouring it for the default
 * source doesn't shift the contents. The marker and the button are placed absolutely and take no
 * room from the lines stacked at the bottom.
 */
const styles = createStyles((colors) => ({
  tile: {
    width: 150,
    height: 150,
    padding: 12,
    borderWidth: 2,
    borderColor: 'transparent',
    alignItems: 'flex-start',
    justifyContent: 'flex-end',
  },
  marker: { position: 'absolute', top: 11, start: 12 },
  more: { position: 'absolute', top: 0, end: 0 },
  brand: { height: 40, marginBottom: 6, justifyContent: 'center' },
  picture: { width: 50, height: 32, marginStart: 0 },
  owner: { ...textStyles.note, color: faintInk(colors) },
  number: { ...textStyles.note, fontWeight: '600', writingDirection: 'ltr' },
}));
