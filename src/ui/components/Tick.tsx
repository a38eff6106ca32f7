import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import { Icon } from '../icons/Icon';
import { faintInk, inkOn } from '../theme/ink';

/** A round mark for a chosen or included entry, and an empty ring for all others. */
export function Tick({ isSelected = true, size = 24, color = Colors.colors.SUCCESS }) {
  const look = isSelected
    ? { backgroundColor: color }
    : { borderWidth: 1.5, borderColor: faintInk(Colors.colors) };
  return (
    <View style={[s.disc, { width: size, height: size, borderRadius: size / 2 }, look]}>
      {isSelected && <Icon name="check" size={Math.round(size * 0.66)} color={inkOn(color)} />}
    </View>
  );
}

const s = StyleSheet.create({ disc: { alignItems: 'center', justifyContent: 'center' } });
