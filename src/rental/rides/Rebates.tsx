/*
 * Draws the price changes of a ride as rows with the total beneath them. Each rebate goes through
 * `labelOf`, which picks icon, title and colour, and a kind without a label gives no row. The
 * total is `price.priceGross` as it was handed in, not a sum of the rows, so a rebate that gets no
 * row does not change it. Row amounts and total use the same currency.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import type { AppliedRebate, Rental } from '@/core/records/rental';
import { strings } from '@/core/texts/strings';
import { getPriceWithCurrency } from '@/core/utils/money';
import { limitTextLength } from '@/core/utils/text';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { createStyles } from '@/ui/theme/createStyles';
import { hairline } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import { labelOf } from './rebateLabels';

function RebateRow({ rebate, currency }: { rebate: AppliedRebate; currency?: string }) {
  const colors = Colors.colors;
  const s = styles(colors);
  const label = labelOf(rebate);
  // Must come before `label` is read below. The row renders as nothing, and the other rows keep
  // their places.
  if (!label) return null;
  // `||` lets an empty name fall back to the label text too, which `??` would not.
  const title = rebate.name || strings(`Bookings.bookingRebatesLabels.${label.title}`);
  // The sign follows from the type, not from the amount: a GEOFENCE_SURCHARGE gets "+", and all
  // other kinds get "-".
  const sign = rebate.type === 'GEOFENCE_SURCHARGE' ? '+' : '-';
  const amount = getPriceWithCurrency(rebate.amountGross, currency, 'all', sign);
  return (
    <View style={s.row}>
      <Icon name={label.glyph} size={22} color={colors[label.color]} />
      <Text numberOfLines={1} style={s.title}>
        {limitTextLength(title, 20)}
      </Text>
      <Text style={s.amount}>{amount}</Text>
    </View>
  );
}

/** Rebates and surcharges, and their total. */
export function Rebates({
  appliedRebates = [],
  currency,
  price,
}: Pick<Rental, 'appliedRebates' | 'currency' | 'price'>) {
  const s = styles(Colors.colors);
  // When this text is empty, the total line and its border are left out.
  const total = getPriceWithCurrency(price?.priceGross, currency);
  return (
    <View style={s.block}>
      {appliedRebates.map((rebate, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: rebates have no id, and the list never changes
        <RebateRow key={i} rebate={rebate} currency={currency} />
      ))}
      {total !== '' && (
        <View style={s.total}>
          <Text style={s.totalText}>{`${strings('Bookings.total')}: ${total}`}</Text>
        </View>
      )}
    </View>
  );
}

const styles = createStyles((colors) => {
  // One colour for both borders: above the block and above the total.
  const line = hairline(colors);
  return {
    block: { marginHorizontal: 16, paddingTop: 6, borderTopWidth: 1, borderTopColor: line },
    row: { flexDirection: 'row', alignItems: 'center', minHeight: 42, gap: 12 },
    title: { flex: 1, ...textStyles.detail },
    amount: { ...textStyles.detail, fontWeight: '600', fontVariant: ['tabular-nums'] },
    total: {
      alignItems: 'flex-end',
      marginTop: 6,
      paddingVertical: 14,
      borderTopWidth: 1,
      borderTopColor: line,
    },
    totalText: { ...textStyles.heading, fontWeight: '700', fontVariant: ['tabular-nums'] },
  };
});
