/*
 * Shows a band at the top of the screen that explains the zone held in map.infoDialog.
 * MapOverlayLegend reads the zone and its colours from the store, takes the words from explainZone
 * and lets MapZoneSVG draw the sample. The zone's type is the key for both words and colours, and
 * an unknown type falls back to the warning in both.
 */
import { View } from 'react-native';
import Animated from 'react-native-reanimated';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { height } from '@/core/config';
import { Colors } from '@/core/palette';
import { useSelector } from '@/core/store/hooks';
import { hasText, strings } from '@/core/texts/strings';
import { getPercentage, priceText } from '@/core/utils/money';
import { Text } from '@/ui/components/Text';
import { createStyles } from '@/ui/theme/createStyles';
import { plainGround, softInk } from '@/ui/theme/ink';
import { softShadow } from '@/ui/theme/shadows';
import { textStyles } from '@/ui/theme/textStyles';
import type { InfoDialog } from '../store/state';
import { selectMapColors } from '../view/selectors';
import { MapZoneSVG } from './MapZoneSVG';

/** A zone's description may be the key of one of the operator's texts; otherwise it is the text itself. */
function described(description: string) {
  // For a description "Park", the key is "MapOverlay.Park"; if no such text exists, the rider sees
  // "Park" itself.
  const key = `MapOverlay.${description}`;
  return hasText(key) ? strings(key) : description;
}

/** The title and text that explain a kind of zone. */
export function explainZone({
  type,
  discount,
  value,
  description,
}: Omit<InfoDialog, 'isVisible'>): { title: string; text: string } {
  switch (type) {
    case 'mapOverlayProhibited':
      return {
        title: strings('MapOverlay.Prohibited'),
        text: strings('MapOverlay.ProhibitedDescription'),
      };
    // A description wins over the figure. Without one, a discount of 0.29 is written as 29%, while
    // a missing or zero discount leaves only the title.
    case 'mapOverlayDiscount':
      return {
        title: strings('MapOverlay.Discount'),
        text: description
          ? described(description)
          : discount
            ? strings('MapOverlay.DiscountDescription', { discount: getPercentage(discount) })
            : '',
      };
    // Unlike the discount, the surcharge has no empty case: without a description, value goes to
    // priceText whatever it is.
    case 'mapOverlaySurcharge':
      return {
        title: strings('MapOverlay.Surcharge'),
        text: description
          ? described(description)
          : priceText('MapOverlay.SurchargeDescription', { value }, undefined, 'asSent'),
      };
    // Takes the warning type itself and any type that has no case above.
    default:
      return {
        title: strings('MapOverlay.Warning'),
        text: strings('MapOverlay.WarningDescription'),
      };
  }
}

/** Explains the zone that the rider has pressed, until the next touch of the map. */
export function MapOverlayLegend() {
  const zone = useSelector(({ map }) => map.infoDialog);
  // Holds colours under a zone's type and opacities under the type followed by ".opacity". A
  // missing opacity becomes NaN and then undefined, so MapZoneSVG uses its own default; an opacity
  // of 0 ends the same way.
  const mapColors = useSelector(selectMapColors) as unknown as Record<string, unknown>;
  const { top } = useSafeAreaInsets();
  // Has to follow the hooks above, which must run on each render, visible or not.
  if (!zone.isVisible) return null;

  const s = styles(Colors.colors);
  const { title, text } = explainZone(zone);
  return (
    <Animated.View
      accessibilityLiveRegion="polite"
      style={[s.band, { paddingTop: top + 20 }, sliding]}
    >
      <View style={s.picture}>
        <MapZoneSVG
          fillColor={String(mapColors[zone.type] ?? mapColors.mapOverlayWarning)}
          opacity={Number(mapColors[`${zone.type}.opacity`]) || undefined}
        />
      </View>
      <View style={s.words}>
        <Text accessibilityRole="header" style={s.title}>
          {title}
        </Text>
        <Text style={s.text}>{text}</Text>
      </View>
    </Animated.View>
  );
}

/**
 * Plays when the band is mounted. Pressing another zone while the band is visible only changes its
 * content, so it doesn't slide in again, and hiding it has no animation.
 */
const sliding = {
  animationName: {
    from: { opacity: 0, transform: [{ translateY: -24 }] },
    to: { opacity: 1, transform: [{ translateY: 0 }] },
  },
  animationDuration: '220ms',
  animationTimingFunction: 'ease-out',
} as const;

/**
 * The band takes no touches, so a press on it reaches the map below.
 */
const styles = createStyles((colors) => ({
  band: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    paddingBottom: 20,
    pointerEvents: 'none',
    backgroundColor: plainGround(colors),
    ...softShadow,
  },
  picture: { width: 65, alignItems: 'center', paddingTop: 4 },
  // On a short phone the side buttons reach up to the text.
  words: { flex: 1, paddingEnd: height < 640 ? 76 : 25, gap: 4 },
  title: { ...textStyles.heading, fontWeight: '600' },
  text: {
    ...textStyles.body,
    color: softInk(colors),
  },
}));
