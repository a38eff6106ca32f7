/*
 * Draws a purchased voucher as a pressable card: an icon tile with the name and a status line on
 * top, and the start and end below a dividing line. VoucherItem decides what is shown, and Moment
 * formats a single point in time for either end of the lower row.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import type { Voucher } from '@/core/records/wallet';
import { strings } from '@/core/texts/strings';
import { getFormattedDate } from '@/core/utils/dates';
import { limitTextLength } from '@/core/utils/text';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { pageStyles } from '@/ui/theme/pageStyles';
import { isExpired, voucherLine, voucherName } from '../vouchers';
import { StatusLabel } from './StatusLabel';

/**
 * The label selects the caption and the side: the start is aligned to the leading edge, the expiry
 * to the trailing one.
 */
function Moment({ label, time }: { label: 'starts' | 'expires'; time: string }) {
  const s = pageStyles(Colors.colors);
  // With || an empty format text also falls back, here to the localised date 'll' and in the next
  // line to the localised time 'LT'.
  const date = getFormattedDate(time, strings('Vouchers.dateFormat') || 'll');
  const hour = getFormattedDate(time, strings('Vouchers.timeFormat') || 'LT');
  return (
    <View style={{ gap: 2, alignItems: label === 'starts' ? 'flex-start' : 'flex-end' }}>
      <Text style={s.caption}>{strings(`Vouchers.${label}`).toUpperCase()}</Text>
      <Text style={s.date}>{date}</Text>
      <Text style={s.note}>{strings('Vouchers.timeAt', { time: hour })}</Text>
    </View>
  );
}

/** A voucher of a purchase. */
export function VoucherItem({ voucher, onPress }: { voucher: Voucher; onPress(): void }) {
  const colors = Colors.colors;
  const s = pageStyles(colors);
  const line = voucherLine(voucher);
  // An expired voucher shows the label in place of its line. Comparing the line with '' yields
  // false, which renders nothing, whereas the bare string would end up directly inside a View. A
  // voucher without an end has just the start in its lower row.
  return (
    <PressArea onPress={onPress} style={s.card}>
      <View style={s.row}>
        <View style={[s.tile, { backgroundColor: colors.BLACK }]}>
          <Icon name="voucher" size={24} color={colors.WHITE} />
        </View>
        <View style={s.titles}>
          <Text style={s.name}>{limitTextLength(voucherName(voucher), 25)}</Text>
          {isExpired(voucher) ? (
            <StatusLabel text={strings('Vouchers.expired')} />
          ) : (
            line !== '' && <Text style={s.note}>{line}</Text>
          )}
        </View>
      </View>
      <View style={s.line} />
      <View style={s.ends}>
        <Moment label="starts" time={voucher.validFrom} />
        {voucher.validUntil ? <Moment label="expires" time={voucher.validUntil} /> : null}
      </View>
    </PressArea>
  );
}
