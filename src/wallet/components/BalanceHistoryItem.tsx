/*
 * Draws one entry of the balance history as a row: a coloured tile with a glyph, a title over the
 * time, and the amount. Glyph and title come from `movementLabel`, the tile's colour from the
 * tenant's settings together with a colour chosen by the sign. The row is the same for all
 * movements, and one that belongs to a ride is wrapped in a press area.
 */
import { memo } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import type { BalanceHistoryEntry } from '@/core/records/payment';
import { selectSettingsDocument } from '@/core/settings/selectors';
import { useDispatch, useSelector } from '@/core/store/hooks';
import { getColorFromSettings } from '@/core/utils/colours';
import { getPriceWithCurrency } from '@/core/utils/money';
import { redirectToSingleRentalHistory } from '@/payments/store/actions';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { inkOn } from '@/ui/theme/ink';
import { pageStyles } from '@/ui/theme/pageStyles';
import { useLooks } from '@/ui/theme/useLooks';
import { movementLabel, movementTime } from '../movements';

interface BalanceHistoryItemProps {
  movement: BalanceHistoryEntry;
  currency?: string;
  /** The vehicle category's type, e.g. "SCOOTER". */
  vehicleType?: string;
}

/** One movement of the balance. A press on a ride's movement opens the ride. */
export const BalanceHistoryItem = memo(function BalanceHistoryItem({
  movement,
  currency,
  vehicleType,
}: BalanceHistoryItemProps) {
  const colors = Colors.colors;
  // `memo` skips the redraw while the props are the same, and `Colors.colors` is a plain read that
  // announces no change. Without this call a row would keep its old colours and texts.
  useLooks();
  const s = pageStyles(colors);
  const dispatch = useDispatch();
  const settings = useSelector(selectSettingsDocument);
  const { type, value, rentalId } = movement;
  const { glyph, title } = movementLabel(movement, vehicleType);
  // Only amounts above zero count as income: 5 gives `SUCCESS`, while -3 and also 0 give
  // `BLUE_200`.
  const bySign = value > 0 ? colors.SUCCESS : colors.BLUE_200;
  const backgroundColor = getColorFromSettings(settings, colors, 'balancehistory', type, bySign);

  // The glyph's ink is worked out from the tile's final colour, because a tenant may choose a
  // light or a dark one. A glyph that the icon set lacks is replaced by `approach`.
  const row = (
    <View style={[s.row, { paddingVertical: 8 }]}>
      <View style={[s.tile, { backgroundColor }]}>
        <Icon
          name={Icon.hasIcon(glyph) ? glyph : 'approach'}
          size={24}
          color={inkOn(backgroundColor)}
        />
      </View>
      <View style={s.titles}>
        <Text style={s.date}>{title}</Text>
        <Text style={s.note}>{movementTime(movement)}</Text>
      </View>
      <Text style={s.amount}>{getPriceWithCurrency(value, currency, 'all', '+')}</Text>
    </View>
  );
  // Movements without a ride, such as those with an empty id, stay plain and cannot be pressed.
  if (!rentalId) return row;
  return (
    <PressArea onPress={() => dispatch(redirectToSingleRentalHistory({ rentalId }))}>
      {row}
    </PressArea>
  );
});
