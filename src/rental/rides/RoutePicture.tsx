import { useId } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import Svg, { Defs, LinearGradient, Rect, Stop } from 'react-native-svg';
import { MAP_DEFAULT_THEME, MAP_STYLE_PREFIX, MAPBOX_THEME } from '@/core/constants';
import { Colors } from '@/core/palette';
import { Text } from '@/ui/components/Text';
import { createStyles } from '@/ui/theme/createStyles';
import { softInk } from '@/ui/theme/ink';
import { textStyles } from '@/ui/theme/textStyles';

const ownStyle = MAPBOX_THEME.slice(MAP_STYLE_PREFIX.length);

interface RoutePictureProps {
  address: string;
  /** The card's colour, into which the picture fades. */
  surface: string;
  /** The vehicle's code or plate. */
  label?: string;
  date?: string;
}

/** A map of the ride's route. */
export function RoutePicture({ address, surface, label, date }: RoutePictureProps) {
  const s = styles(Colors.colors);
  const fade = useId();
  return (
    <View style={s.frame}>
      <Image
        // The backend draws routes on the default map style; the app shows its own.
        source={{ uri: String(address).replace(MAP_DEFAULT_THEME, ownStyle) }}
        resizeMode="cover"
        accessibilityIgnoresInvertColors
        style={StyleSheet.absoluteFill}
      />
      <View style={s.foot}>
        <View style={StyleSheet.absoluteFill}>
          <Svg width="100%" height="100%">
            <Defs>
              <LinearGradient id={fade} x1="0" y1="0" x2="0" y2="1">
                <Stop offset="0" stopColor={surface} stopOpacity={0} />
                <Stop offset="0.6" stopColor={surface} stopOpacity={0.7} />
                <Stop offset="1" stopColor={surface} stopOpacity={1} />
              </LinearGradient>
            </Defs>
            <Rect width="100%" height="100%" fill={`url(#${fade})`} />
          </Svg>
        </View>
        <Text numberOfLines={1} ellipsizeMode="tail" style={s.label}>
          {label}
        </Text>
        {date && <Text style={s.date}>{date}</Text>}
      </View>
    </View>
  );
}

const styles = createStyles((colors) => ({
  frame: { height: 210, justifyContent: 'flex-end' },
  foot: {
    justifyContent: 'flex-end',
    alignItems: 'flex-start',
    // The words begin where the fade is dark enough for white text.
    paddingTop: 48,
    paddingHorizontal: 16,
    paddingBottom: 4,
  },
  label: { ...textStyles.heading, fontWeight: '700' },
  date: { ...textStyles.note, color: softInk(colors) },
}));
