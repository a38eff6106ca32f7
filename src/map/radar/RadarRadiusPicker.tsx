/*
 * Shows the radar's radius as a labelled row with a slider under it. The parent owns the radius: a
 * move of the slider goes up through onUpdateRadius and comes back as the radius property, from
 * which the row's text is drawn.
 */
import Slider from '@react-native-community/slider';
import { StyleSheet, View } from 'react-native';
import { MAXIMUM_RADAR_RADIUS } from '@/core/constants';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { useOwnDrags } from '@/ui/components/Sheet';
import { leftToRight } from '@/ui/theme/leftToRight';
import { RadarRow } from './RadarRow';
import { useSliderValue } from './useSliderValue';

interface RadarRadiusPickerProps {
  /** Metres. */
  radius: number;
  radiusColor: string;
  /**
   * Called with the values passed while the thumb slides and again with the final one, so the same
   * radius may come twice.
   */
  onUpdateRadius: (radius: number) => void;
}

export function RadarRadiusPicker({ radius, radiusColor, onUpdateRadius }: RadarRadiusPickerProps) {
  useOwnDrags();
  // Spread before the slider's range and callbacks, which therefore win where names coincide.
  const thumb = useSliderValue(radius, MAXIMUM_RADAR_RADIUS, onUpdateRadius);
  const label = strings('Radar.radius');
  return (
    <>
      <RadarRow icon="radar" color={radiusColor} label={label} value={`${radius} m`} />
      <View {...leftToRight}>
        <Slider
          accessibilityLabel={label}
          aria-valuenow={radius}
          {...thumb}
          minimumValue={1}
          maximumValue={MAXIMUM_RADAR_RADIUS}
          step={1}
          tapToSeek
          onValueChange={onUpdateRadius}
          onSlidingComplete={onUpdateRadius}
          minimumTrackTintColor={radiusColor}
          thumbTintColor={radiusColor}
          maximumTrackTintColor={Colors.colors.GRAY_1000}
          style={s.slider}
        />
      </View>
    </>
  );
}

const s = StyleSheet.create({ slider: { height: 44, marginTop: 8 } });
