/*
 * Two stateless parts for a list of bookings, a text under an icon and a spinner, both coloured
 * from the palette as they render.
 */
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { faintInk, ink } from '@/ui/theme/ink';
import { pageStyles } from '@/ui/theme/pageStyles';

/** `text` is a text key. */
export function BookingsEmptyList({ text }: { text: string }) {
  // Read at each render and not once at module level, so what is drawn has the palette's colours
  // of that moment.
  const colors = Colors.colors;
  return (
    <View style={s.empty}>
      <Icon name="route" size={58} color={ink(colors)} />
      <Text style={[s.text, { color: faintInk(colors) }]}>{strings(text)}</Text>
    </View>
  );
}

export function Loading() {
  return (
    <View style={pageStyles(Colors.colors).centre}>
      <Spinner size={40} color={ink(Colors.colors)} />
    </View>
  );
}

/**
 * Holds no colours, since these styles are created once, when the module loads.
 */
const s = StyleSheet.create({
  empty: { marginTop: 140, paddingHorizontal: 40, alignItems: 'center', gap: 20 },
  text: { fontSize: 16, fontWeight: '500', textAlign: 'center' },
});
