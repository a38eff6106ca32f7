/*
 * Draws a fixed zone shape in the given colour: a faint area with a denser rim on top.
 */
import Svg, { Path, Polygon } from 'react-native-svg';

interface MapZoneSVGProps {
  fillColor: string;
  opacity?: number;
}

/**
 * Joined under the even-odd rule, INNER becomes a hole in OUTER, so only the rim is painted.
 */
const OUTER = 'M30 31.8 0 21.8 8 6.2 16.5 10.2 22.5.2 35 4.2Z';
const INNER = 'M2.8 20.6 28.4 29.1 32.7 5.6 23.4 2.6 17.3 12.8 8.9 8.9Z';

/** A small picture of a zone, as the map draws it. */
export function MapZoneSVG({ fillColor, opacity }: MapZoneSVGProps) {
  return (
    <Svg width={30} height={30} viewBox="0 0 35 32">
      <Polygon
        points="8,6.2 0,21.8 30,31.8 35,4.3 22.5,0.3 16.5,10.3"
        fill={fillColor}
        fillOpacity={opacity || 0.22}
      />
      <Path d={`${OUTER}${INNER}`} fill={fillColor} fillOpacity={0.46} fillRule="evenodd" />
    </Svg>
  );
}
