/*
 * Draws a row with a title and a short description that folds a longer text in and out below it.
 * The whole row is the switch, and its arrow and aria-expanded follow the same flag.
 */
import { useState } from 'react';
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, ink } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';

/** The rules for parking; a press shows the details. */
export function ParkingInfo() {
  const colors = Colors.colors;
  const s = styles(colors);
  // Kept only in this component, so the details are folded again after it has been unmounted.
  const [isUnfolded, setIsUnfolded] = useState(false);
  return (
    <View>
      <PressArea
        aria-expanded={isUnfolded}
        onPress={() => setIsUnfolded(!isUnfolded)}
        style={s.row}
      >
        <Icon name="info" size={22} color={colors.DANGER} />
        <View style={s.texts}>
          <Text style={s.title}>{strings('Bookings.parkingInfo.title')}</Text>
          <Text style={s.text}>{strings('Bookings.parkingInfo.description')}</Text>
        </View>
        <Icon name={isUnfolded ? 'up-arrow' : 'down-arrow'} size={20} color={ink(colors)} />
      </PressArea>
      {isUnfolded && (
        <Text style={[s.text, s.details]}>{strings('Bookings.parkingInfo.modalDescription')}</Text>
      )}
    </View>
  );
}

/**
 * The border colour appends two hex digits for opacity: 66 is 102 of 255, or 40 %. This works only
 * while GRAY is a six-digit hex colour; a name or an rgb() value would become invalid.
 */
const styles = createStyles((colors) => ({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 10 },
  texts: { flex: 1, gap: 2, alignItems: 'flex-start' },
  title: { ...textStyles.detail, fontWeight: '700' },
  text: { color: faintInk(colors) },
  details: {
    padding: 12,
    borderWidth: 1,
    borderRadius: corners.control,
    borderColor: `${colors.GRAY}66`,
  },
}));
