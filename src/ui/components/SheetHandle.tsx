import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/palette';
import { corners } from '../theme/corners';
import { createStyles } from '../theme/createStyles';

/** Shows that a sheet can be dragged. It floats at the top, within the sheet's padding. */
export const SheetHandle = ({ style }: { style?: StyleProp<ViewStyle> }) => (
  <View style={[styles(Colors.colors).handle, style]} />
);

const styles = createStyles((colors) => ({
  handle: {
    position: 'absolute',
    top: 10,
    alignSelf: 'center',
    width: 48,
    height: 6,
    borderRadius: corners.round,
    backgroundColor: colors.GRAY_400,
  },
}));
