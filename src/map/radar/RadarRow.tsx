/*
 * Lays out one line of the radar's sheet: an icon on a tile, a caption over a value, and optional
 * content. The texts take the free width, which pushes that content to the edge.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { Text } from '@/ui/components/Text';
import { type GlyphName, Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, ink } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';

interface RadarRowProps {
  icon: GlyphName;
  /** The background of the icon's tile. */
  color?: string;
  label: string;
  /**
   * Ready to show, with its unit or date format already applied.
   */
  value: string;
  /** Stands at the row's end. */
  children?: ReactNode;
}

/** One setting of the radar. */
export function RadarRow({ icon, color, label, value, children }: RadarRowProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  return (
    <View style={s.row}>
      <View style={[s.tile, color ? { backgroundColor: color } : undefined]}>
        <Icon name={icon} size={22} color={color ? colors.WHITE : ink(colors)} />
      </View>
      <View style={s.texts}>
        <Text style={s.label}>{label}</Text>
        <Text style={s.value}>{value}</Text>
      </View>
      {children}
    </View>
  );
}

/**
 * The suffix 33 on the tile's grey is a hexadecimal alpha of 51 out of 255, a fifth, so GRAY has
 * to be a six-digit hex color. Digits of equal width keep the value from jittering while the
 * slider moves.
 */
const styles = createStyles((colors) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 14, marginTop: 18 },
  tile: {
    width: 48,
    height: 48,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corners.control,
    backgroundColor: `${colors.GRAY}33`,
  },
  texts: { flex: 1, gap: 2, alignItems: 'flex-start' },
  label: {
    ...textStyles.caption,
    fontWeight: '700',
    textTransform: 'uppercase',
    color: faintInk(colors),
  },
  value: { ...textStyles.body, fontWeight: '600', fontVariant: ['tabular-nums'] },
}));
