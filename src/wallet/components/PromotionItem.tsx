/*
 * Draws a card with the voucher's name, what it gives and the dates between which it is valid. The
 * start date is a note in the body, and the end date stands in a coloured band at the bottom.
 * Either date may be missing, and its part of the card is then left out.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import type { Voucher } from '@/core/records/wallet';
import { strings } from '@/core/texts/strings';
import { getFormattedDate } from '@/core/utils/dates';
import { Text } from '@/ui/components/Text';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { pageStyles } from '@/ui/theme/pageStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { promotionLine, voucherName } from '../vouchers';

/** The voucher of a promotion code. */
export function PromotionItem({ data, index }: { data: Voucher; index: number }) {
  const colors = Colors.colors;
  const shared = pageStyles(colors);
  const s = styles(colors);
  const { validFrom, validUntil } = data;
  // Formatted even without a validFrom, but the JSX tests validFrom itself before it shows this
  // text.
  const starts = getFormattedDate(validFrom, strings('Promotions.startFormat'));
  // Stays falsy for a voucher without an end, and the band below depends on that.
  const ends = validUntil && getFormattedDate(validUntil, strings('Promotions.endFormat'));
  // The index picks the colour of the band: the item at 0 gets PAPAYA_WHIP, and those at 1, 2 and
  // so on get GREEN_300.
  return (
    <View style={[shared.framed, s.card]}>
      <View style={s.body}>
        <Text style={shared.name}>{voucherName(data)}</Text>
        <Text style={s.value}>{promotionLine(data).trim()}</Text>
        {validFrom ? (
          <Text style={shared.note}>{`${strings('Promotions.starts')} ${starts}`}</Text>
        ) : null}
      </View>
      {ends ? (
        <View style={[s.band, { backgroundColor: index ? colors.GREEN_300 : colors.PAPAYA_WHIP }]}>
          <Text style={s.bandText}>{`${strings('Promotions.validUntil')}: ${ends}`}</Text>
        </View>
      ) : null}
    </View>
  );
}

/**
 * The band has square corners and reaches the card's edges, so overflow must stay hidden for the
 * card's rounded corners to clip it.
 */
const styles = createStyles((colors) => ({
  card: { borderRadius: corners.card, overflow: 'hidden' },
  body: { alignItems: 'flex-start', gap: 4, padding: 16 },
  value: textStyles.detail,
  band: { alignItems: 'flex-end', paddingHorizontal: 16, paddingVertical: 7 },
  // The band is light in dark mode, too.
  bandText: { ...textStyles.note, fontWeight: '600', color: colors.BLACK_100 },
}));
