/*
 * Lays out a small title above a street, with the directions button at the end of the row. The
 * card keeps no state and only decides whether that button gets a position.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import type { Point } from '@/core/records/geometry';
import { Text } from '../components/Text';
import { DirectionsButton } from '../station/DirectionsButton';
import { createStyles } from '../theme/createStyles';
import { faintInk } from '../theme/ink';
import { textStyles } from '../theme/textStyles';

interface PickUpReturnInfoCardProps {
  dateTitle: string;
  street?: string;
  /**
   * Must be true for the button to get the station's position. If it is left out, the button gets
   * `undefined`, just as for a station without a position.
   */
  enableGetDirection?: boolean;
  station?: { position?: Point };
}

/** A station's address, with a button for directions. */
export function PickUpReturnInfoCard(props: PickUpReturnInfoCardProps) {
  const { dateTitle, street, enableGetDirection, station } = props;
  const s = styles(Colors.colors);
  return (
    <View style={s.row}>
      <View style={s.texts}>
        <Text style={s.title}>{dateTitle}</Text>
        <Text style={s.street}>{street}</Text>
      </View>
      <DirectionsButton position={enableGetDirection ? station?.position : undefined} />
    </View>
  );
}

/**
 * `flex: 1` gives the texts all the width that the button leaves, so a long street wraps beside
 * it.
 */
const styles = createStyles((colors) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10 },
  texts: { flex: 1, gap: 3, alignItems: 'flex-start' },
  title: { ...textStyles.caption, fontWeight: '700', color: faintInk(colors) },
  street: { ...textStyles.body, fontWeight: '500' },
}));
