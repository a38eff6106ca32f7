/*
 * Draws a tick and, beside it, one line of text put together from up to three pieces.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { Text } from '@/ui/components/Text';
import { Tick } from '@/ui/components/Tick';
import { createStyles } from '@/ui/theme/createStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { usePackageColor } from './usePackageColor';

interface BenefitBulletPointProps {
  /** The line reads `lead`, `figure` in bold, `text`. */
  lead?: string;
  figure?: string;
  text: string;
  /** By default the tenant's colour for packages and memberships. */
  color?: string;
}

/** One benefit of an offer. */
export function BenefitBulletPoint({ lead, figure, text, color }: BenefitBulletPointProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  const colorOf = usePackageColor();
  // Each optional piece brings its own space, so a missing one leaves no gap: "Save", "10%" and
  // "on rides" give "Save 10% on rides", and without the figure "Save on rides". The pieces must
  // stay inside `Text`, since React Native refuses bare strings in a `View`.
  return (
    <View style={s.row}>
      <Tick size={20} color={color ?? colorOf('BULLET_POINT_ICON', colors.SUCCESS_100)} />
      <Text style={s.text}>
        {lead && `${lead} `}
        {figure ? <Text style={s.figure}>{`${figure} `}</Text> : null}
        {text}
      </Text>
    </View>
  );
}

/**
 * `flexShrink` lets a long benefit wrap beside the tick instead of running out of the row.
 */
const styles = createStyles(() => ({
  row: { flexDirection: 'row', gap: 12, paddingVertical: 7 },
  figure: { ...textStyles.detail, fontWeight: '700' },
  text: { flexShrink: 1, ...textStyles.detail },
}));
