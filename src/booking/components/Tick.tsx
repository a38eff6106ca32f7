/*
 * Draws the mark of a card as an empty grey ring, or as a filled circle with a check when
 * selected. It only displays: the card around it handles the press and tells screen readers the
 * state.
 */
import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { Icon } from '@/ui/icons/Icon';
import { createStyles } from '@/ui/theme/createStyles';

/** The round mark of a card that can be chosen. */
export function Tick({ isSelected }: { isSelected: boolean }) {
  const colors = Colors.colors;
  const s = styles(colors);
  return (
    <View style={[s.ring, isSelected && s.selected]}>
      {isSelected && <Icon name="check" size={17} color={colors.WHITE} />}
    </View>
  );
}

/**
 * The radius of 13 is half of the side of 26, which makes a circle. The size is the same in both
 * states, so nothing beside it moves.
 */
const styles = createStyles((colors) => ({
  ring: {
    width: 26,
    height: 26,
    borderRadius: 13,
    borderWidth: 1.5,
    borderColor: colors.GRAY,
    alignItems: 'center',
    justifyContent: 'center',
  },
  selected: { borderColor: colors.SUCCESS, backgroundColor: colors.SUCCESS },
}));
