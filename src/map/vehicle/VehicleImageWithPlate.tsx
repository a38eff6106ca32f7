/*
 * Stacks a picture and, if there is one, a licence plate in a column of fixed width. That width is
 * worked out once, when the module loads: 122 points on a screen of 359, 130 on one of 360.
 */
import { View } from 'react-native';
import { width } from '@/core/config';
import { Colors } from '@/core/palette';
import { CachedImage } from '@/ui/components/CachedImage';
import { Text } from '@/ui/components/Text';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { textStyles } from '@/ui/theme/textStyles';

/** On a narrow phone a price of two parts needs the rest of the line. */
const WIDTH = width < 360 ? 122 : 130;

interface VehicleImageWithPlateProps {
  imageUri?: string;
  /**
   * Without a plate, or with an empty one, the grey box is left out as well.
   */
  licensePlate?: string;
}

/** The category's picture with the vehicle's plate below. */
export function VehicleImageWithPlate({ imageUri, licensePlate }: VehicleImageWithPlateProps) {
  // The palette is read at each render, not at import, so the styles follow the current colours.
  const s = styles(Colors.colors);
  return (
    <View style={s.column}>
      <CachedImage uri={imageUri} style={s.picture} />
      {licensePlate ? (
        <View style={s.plate}>
          <Text numberOfLines={1} style={s.plateText}>
            {licensePlate}
          </Text>
        </View>
      ) : null}
    </View>
  );
}

/**
 * The picture's fixed size keeps its place while it loads. The plate has no width of its own and
 * is as wide as its text.
 */
const styles = createStyles((colors) => ({
  column: { width: WIDTH, alignItems: 'center' },
  picture: { width: WIDTH, height: 95 },
  plate: {
    paddingHorizontal: 8,
    paddingVertical: 2,
    borderRadius: corners.control,
    backgroundColor: colors.GRAY_200,
  },
  plateText: { ...textStyles.caption, fontWeight: '700', letterSpacing: 0.5, color: colors.BLACK },
}));
