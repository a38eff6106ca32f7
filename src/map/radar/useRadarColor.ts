import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { checkIfValueIsHexColor } from '@/core/utils/colours';

/** The colour of the radar's circle, slider and banner. */
export function useRadarColor(): string {
  const wish = useSelector(({ auth }) => auth.settings.radar.radiusColor);
  return checkIfValueIsHexColor(wish) ?? Colors.colors.BLUE_200;
}
