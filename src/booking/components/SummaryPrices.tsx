/*
 * Lists what the booking costs: the lines for vehicle and additions, the total, and below it the
 * rate and what is included, if there are such texts. The vehicle comes from the draft and the
 * additions from a selector that may have no answer yet. Until it has one, a waiting sign or a
 * retry stands in place of the prices, so that no total without its extras is shown.
 */
import { View } from 'react-native';
import { shallowEqual } from 'react-redux';
import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import { selectBookingData } from '@/map/store/selectors';
import { LoadFailed, Waiting } from '@/ui/components/LoadStates';
import { Text } from '@/ui/components/Text';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';
import { summaryTexts } from '../prices';
import { selectChosenAdditions } from '../store/request';
import { useAdditions } from './useAdditions';

export function SummaryPrices() {
  const s = styles(Colors.colors);
  const { isLoading, ask } = useAdditions();
  const { vehicle = {} } = useSelector(selectBookingData);
  // Compares entry by entry, so a new array with the same additions doesn't draw the prices again.
  const chosen = useSelector(selectChosenAdditions, shallowEqual);
  const known = useSelector(({ map }) => map.getRentalAdditions.additions);
  // No value means that the additions are not known, which differs from an empty list: with that
  // the prices are shown without extras. The retry calls `ask` from the same hook that reports the
  // loading.
  if (!chosen) return isLoading ? <Waiting /> : <LoadFailed onRetry={ask} />;
  // A chosen addition may come without a name. It is then looked up by code in the loaded list,
  // and stays undefined if the code isn't there.
  const additions = chosen.map((addition) => ({
    ...addition,
    name: addition.name || known.find(({ code }) => code === addition.code)?.name,
  }));
  // The labels of the lines serve as list keys, so they have to differ.
  const { lines, total, rate, included } = summaryTexts(vehicle, additions);
  return (
    <View style={s.block}>
      {lines.map(({ label, text }) => (
        <View key={label} accessible style={s.row}>
          <Text style={s.label}>{`${label}:`}</Text>
          <Text style={s.amount}>{text}</Text>
        </View>
      ))}
      <View accessible style={s.row}>
        <Text style={[s.label, s.total]}>{`${strings('Bookings.summary.total')}:`}</Text>
        <Text style={s.total}>{total}</Text>
      </View>
      {rate ? <Text style={[s.distance, s.rate]}>{rate}</Text> : null}
      {included ? <Text style={s.distance}>{included}</Text> : null}
    </View>
  );
}

/**
 * `total` follows `label` in the style list, so its larger text replaces the detail style for the
 * word as well as for the amount.
 */
const styles = createStyles((colors) => ({
  block: { gap: 6 },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: 16 },
  label: { flexShrink: 1, ...textStyles.detail },
  amount: textStyles.detail,
  total: { marginTop: 2, ...textStyles.heading, fontWeight: '700' },
  distance: { alignSelf: 'flex-end', ...textStyles.note, color: faintInk(colors) },
  rate: { fontWeight: '700' },
}));
