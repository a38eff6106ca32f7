import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/palette';
import { corners } from '../theme/corners';

interface PageDotsProps {
  count: number;
  index: number;
  /** The current dot's colour. */
  color?: string;
  style?: StyleProp<ViewStyle>;
}

/** Shows the current slide. Its dot is longer: in dark mode the colours alone are too close. */
export function PageDots({ count, index, color = Colors.colors.PRIMARY, style }: PageDotsProps) {
  const places = count > 1 ? Array.from({ length: count }, (_, place) => place) : [];
  const current = { width: 20, backgroundColor: color };
  const other = { width: 10, backgroundColor: Colors.colors.BLACK_500 };
  return (
    <View style={[s.row, style]}>
      {places.map((place) => (
        <View key={place} style={[s.dot, place === index ? current : other]} />
      ))}
    </View>
  );
}

const s = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'center', gap: 8 },
  dot: { height: 10, borderRadius: corners.round },
});
