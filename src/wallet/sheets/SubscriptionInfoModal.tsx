/*
 * Shows one voucher in a sheet: name, description, rides left, value and status on top, then the
 * time it has left and its dates. The texts come ready-made from `voucherDetails` and the days
 * from `validityOf`, so this component only decides which parts are drawn. A voucher without an
 * end date gets neither bar nor countdown, and a sentence in place of the end date.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import type { Voucher } from '@/core/records/wallet';
import { strings } from '@/core/texts/strings';
import { getFormattedDate } from '@/core/utils/dates';
import { limitTextLength } from '@/core/utils/text';
import { WalletSheet } from '@/payments/components/WalletSheet';
import { ModalTextBlock } from '@/ui/components/ModalElements';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { faintInk, ink } from '@/ui/theme/ink';
import { pageStyles } from '@/ui/theme/pageStyles';
import { StatusLabel } from '../components/StatusLabel';
import { ValidityBar } from '../components/ValidityBar';
import { validityOf, voucherDetails, voucherName } from '../vouchers';

interface SubscriptionInfoModalProps {
  /**
   * Drawn as it was passed in; nothing is loaded or changed from here.
   */
  voucher: Voucher;
  /**
   * Has to make the parent stop drawing the component, since `isOpen` is constantly true. A press
   * on the backdrop doesn't lead here, as that is switched off below.
   */
  closeModal(): void;
}

/**
 * Takes the key of the label, not the label itself. The date pattern is looked up among the texts
 * too, so both rows share one format.
 */
const dateRow = (key: string, time: string) => (
  <ModalTextBlock
    leftText={strings(key)}
    rightText={getFormattedDate(time, strings('Subscriptions.timeFormat'))}
  />
);

/** The details of a voucher. The sheet is open while it is drawn. */
export function SubscriptionInfoModal({ voucher, closeModal }: SubscriptionInfoModalProps) {
  const colors = Colors.colors;
  const s = pageStyles(colors);
  const { validFrom, validUntil } = voucher;
  const name = voucherName(voucher);
  // Description, rides and status may be missing. Each is tested with a ternary that ends in
  // `null`, because React Native can't draw a bare empty string or 0 outside a `Text`.
  const { description, remainingRides, value, status } = voucherDetails(voucher);
  // Undefined without an end date, which also hides the bar and the hint below.
  const days = validUntil ? validityOf(validFrom, validUntil) : undefined;
  return (
    <WalletSheet
      isOpen
      closeModal={closeModal}
      accessibilityLabel={name}
      customBackdropColor={colors.BLUE_400}
      backdropPressToClose={false}
    >
      <View style={[s.sheetBody, { paddingBottom: 28 }]}>
        <View style={[s.row, { marginBottom: 24 }]}>
          <View style={[s.tile, s.framed]}>
            <Icon name="promotion" size={24} color={ink(colors)} />
          </View>
          <View style={s.titles}>
            <Text style={s.name}>{limitTextLength(voucher.name, 25)}</Text>
            {description ? <Text style={s.note}>{limitTextLength(description, 35)}</Text> : null}
            {remainingRides ? <Text style={s.note}>{remainingRides}</Text> : null}
          </View>
          <View style={s.figures}>
            <Text style={s.amount}>{value}</Text>
            {status ? (
              <StatusLabel text={limitTextLength(status, 10)} containerStyles={s.atEnd} />
            ) : null}
          </View>
        </View>
        {days && (
          <>
            <ValidityBar {...days} />
            <View style={[s.hint, { marginBottom: 14 }]}>
              <Icon name="calendar" size={16} color={faintInk(colors)} />
              <Text style={s.note}>{strings('Subscriptions.timeLeft', { time: days.left })}</Text>
            </View>
          </>
        )}
        {dateRow('Subscriptions.startDate', validFrom)}
        {validUntil ? (
          dateRow('Subscriptions.endDate', validUntil)
        ) : (
          <Text style={s.note}>{strings('Subscriptions.nonEndDateText')}</Text>
        )}
      </View>
    </WalletSheet>
  );
}
