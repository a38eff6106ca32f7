/*
 * Draws the sheet in which a rider confirms one pass: its name, description and price, the card
 * that pays, and a note on the purchase. Confirming only dispatches `buyPackage`; the store then
 * reports through `selectBuyPackageInProgress`, which drives the button. Nothing here closes the
 * sheet after a purchase, because the parent owns `isOpen` and is told of the other ways out
 * through `onClosed` and `onSwitch`.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import type { PaymentSource } from '@/core/records/payment';
import type { RidePass } from '@/core/records/wallet';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { getPriceWithCurrency } from '@/core/utils/money';
import { limitTextLength } from '@/core/utils/text';
import { WalletSheet } from '@/payments/components/WalletSheet';
import { priceToPay } from '@/payments/sources';
import { ModalCard, ModalText } from '@/ui/components/ModalElements';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { ink } from '@/ui/theme/ink';
import { pageStyles } from '@/ui/theme/pageStyles';
import { buyPackage } from '../store/actions';
import { selectBuyPackageInProgress } from '../store/selectors';

interface RidePassConfirmationProps {
  ridePass: RidePass;
  card?: PaymentSource;
  isOpen: boolean;
  onClosed(): void;
  /** Called when the rider wants to pay in another way. */
  onSwitch(): void;
}

/** Asks before a pass is bought with the default source. Has to be drawn until `onClosed`, when it has slid out. */
export function RidePassConfirmation(props: RidePassConfirmationProps) {
  // Sells the pass that the sheet was opened with, even if the list changes in the meantime.
  const [ridePass] = useState(props.ridePass);
  const colors = Colors.colors;
  const s = pageStyles(colors);
  const dispatch = useDispatch();
  // One flag in the store covers every `buyPackage`, so the button also shows progress for a
  // purchase that was started elsewhere.
  const inProgress = useSelector(selectBuyPackageInProgress);
  const { name, description, currency, code } = ridePass;
  // The amount comes from `priceToPay`, not straight from the pass. Formatted once below, it
  // appears both in the row and in the purchase note, so the two can't differ.
  const price = priceToPay(ridePass);
  const membershipPrice = getPriceWithCurrency(price, currency, 'unlessWhole');
  // The request carries the code but no amount, so the price on this sheet is for display only.
  // `timePass` tells the order apart from one for a credit package, which goes through the same
  // action.
  const packageToBuy = { packageCode: code, timePass: true };
  return (
    <WalletSheet
      guarded
      isOpen={props.isOpen}
      closeModal={props.onClosed}
      accessibilityLabel={name}
      backdropOpacity={0.5}
      hasButton
      buttonText={strings('RidePasses.ridePassPlan.confirm')}
      buttonInProgress={inProgress}
      buttonOnPress={() => dispatch(buyPackage({ packageToBuy }))}
    >
      <View style={s.sheetBody}>
        <View style={s.row}>
          <View style={[s.tile, s.framed]}>
            <Icon name="ride-pass" size={24} color={ink(colors)} />
          </View>
          <View style={s.titles}>
            <Text style={s.name}>{limitTextLength(name, 28)}</Text>
            <Text style={s.note}>{limitTextLength(description, 35)}</Text>
          </View>
          <Text style={s.amount}>{membershipPrice}</Text>
        </View>
        <ModalCard
          card={props.card}
          textButtonText={strings('Payment.switch')}
          textButtonOnPress={props.onSwitch}
        />
        <View style={s.line} />
        <ModalText
          isParagraph
          text={strings('RidePasses.ridePassPlan.purchaseInfo', { membershipPrice })}
        />
      </View>
    </WalletSheet>
  );
}
