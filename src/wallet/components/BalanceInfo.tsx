/*
 * Draws the balance card in one of three states. With `onRetry` it reports the failure and offers
 * a retry, with `button` alone it offers adding credit and the history, and with neither it only
 * explains the balance. The order of the children matters, since later ones lie on top: first the
 * picture, then the touch layer, then the figures and buttons. The figures let touches through to
 * the layer, while the buttons above it take their own.
 */
import { Image, StyleSheet, View } from 'react-native';
import { NavigationService } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getPriceWithCurrency, selectBranchCurrency } from '@/core/utils/money';
import { paymentStyles } from '@/payments/components/paymentStyles';
import { useWalletColor } from '@/payments/components/useWalletColor';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { IconButton } from '@/ui/components/IconButton';
import { RetryButton } from '@/ui/components/LoadStates';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { Images } from '@/ui/images';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';

/**
 * `onRetry` wins over `button` in the caption and the buttons. The touch layer depends on `button`
 * alone, so with both given a touch on the card still opens the history.
 */
interface BalanceInfoProps {
  /** A dash stands for a credit that is not known yet. */
  credit?: number;
  /**
   * The credit is formatted with this value as it is. Only the caption falls back to the branch's
   * currency.
   */
  currency?: string;
  /** Shows the buttons for history and credit. */
  button?: boolean;
  /** The settings group of its colours. */
  colorGroup?: Parameters<typeof useWalletColor>[0];
  /**
   * An empty string counts as not given and leads to `external-link`, too.
   */
  historyIcon?: string;
  /** Given if the credit could not be loaded. The card then says so, and has a retry button. */
  onRetry?(): void;
}

/**
 * Shared by the touch layer and the corner button, so both lead to the same page.
 */
const openHistory = () => NavigationService.navigate('BalanceHistory');

/** The card that shows the rider's balance. */
export function BalanceInfo({
  credit,
  currency,
  button,
  colorGroup,
  historyIcon,
  onRetry,
}: BalanceInfoProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  // Takes the name of a colour in the settings group and the palette's colour to go with it.
  const colorOf = useWalletColor(colorGroup);
  // Read even if `currency` is given, because a hook may not depend on a condition. If neither is
  // known, the caption's text can be left with empty brackets, which are cut out: "Balance ()"
  // would become "Balance", with `trim` removing the space before them.
  const branchCurrency = useSelector(selectBranchCurrency);
  // Only an `undefined` credit is drawn as a dash. A credit of 0 is a known value and is shown as
  // a price.
  return (
    <View style={[paymentStyles(colors).panel, s.card]}>
      <Image source={Images.paymentBackground} resizeMode="cover" style={s.picture} />
      {/* A touch anywhere on the card opens the history. Keyboards and screen readers use the button in the corner. */}
      {button && (
        <PressArea
          aria-hidden
          tabIndex={-1}
          onPress={openHistory}
          style={StyleSheet.absoluteFill}
        />
      )}
      <View style={s.figures}>
        <Text
          numberOfLines={1}
          adjustsFontSizeToFit
          style={[s.value, { color: colorOf('BALANCE_VALUE', colors.PRIMARY) }]}
        >
          {credit === undefined ? strings('Map.dash') : getPriceWithCurrency(credit, currency)}
        </Text>
        {onRetry ? (
          <Text style={s.caption}>{strings('Alert.somethingWentWrong')}</Text>
        ) : button ? (
          <Text style={s.caption}>
            {`${strings('Balance.balanceInfo')} `}
            <Text style={[s.caption, { color: colorOf('BALANCE_INFO_SUBTEXT', colors.SUCCESS) }]}>
              {strings('Balance.balanceInfoGreen')}
            </Text>
          </Text>
        ) : (
          <Text style={s.caption}>
            {strings('Payment.accountBalanceInfo', { currencyCode: currency ?? branchCurrency })
              .replace('()', '')
              .trim()}
          </Text>
        )}
      </View>
      {onRetry && <RetryButton onRetry={onRetry} />}
      {button && !onRetry && (
        <>
          <ButtonSubmit
            text={strings('Payment.addFounds')}
            call={() => NavigationService.navigate('Balance')}
            buttonCustomContainerStyle={s.button}
            buttonCustomStyle={{ height: 44 }}
            buttonCustomText={textStyles.body}
            customButtonWrapperStyles={{
              backgroundColor: colorOf('ADD_FUNDS_BUTTON', colors.ACTIVE_BUTTON),
            }}
          />
          <IconButton
            icon={historyIcon || 'external-link'}
            size={20}
            color={colorOf('BALANCE_HISTORY_ICON', faintInk(colors))}
            accessibilityLabel={strings('BalanceHistory.title')}
            onPress={openHistory}
            style={s.history}
          />
        </>
      )}
    </View>
  );
}

/**
 * The picture and the history button are positioned absolutely, so they take no part in the
 * column's height or gaps. `minHeight` keeps the card from shrinking in the states with fewer
 * buttons. `end` puts the history button in the right corner, or in the left one under a
 * right-to-left layout.
 */
const styles = createStyles((colors) => ({
  card: { minHeight: 165, alignItems: 'center', justifyContent: 'center', gap: 8 },
  picture: {
    position: 'absolute',
    width: '100%',
    height: '100%',
    borderRadius: corners.control,
    // The picture is light, and so is dark mode's text.
    opacity: colors.COLORMODE ? 0.1 : 0.5,
  },
  figures: { alignItems: 'center', paddingHorizontal: 12, pointerEvents: 'none' },
  value: { ...textStyles.balance, fontWeight: '700', fontVariant: ['tabular-nums'] },
  caption: { ...textStyles.note, fontWeight: '600', textAlign: 'center' },
  button: { width: 200 },
  history: { position: 'absolute', top: 0, end: 0 },
}));
