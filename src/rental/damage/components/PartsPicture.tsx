/*
 * Lays dots over a picture of fixed size, and covers the picture with a spinner or an error text
 * until it has loaded. The image's callbacks set the outcome, while the dots depend on the given
 * parts alone. Picture, cover and dots share one section, from whose lower start corner the dots
 * are measured.
 */
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import type { VehiclePart } from '@/core/records/vehicle';
import { strings } from '@/core/texts/strings';
import { CachedImage } from '@/ui/components/CachedImage';
import { Spinner } from '@/ui/components/Spinner';
import { Text } from '@/ui/components/Text';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { faintInk, patchGround } from '@/ui/theme/ink';
import { leftToRight } from '@/ui/theme/leftToRight';

/** The category's picture with a dot on each of these parts. Never mirrored. */
export function PartsPicture({ uri, parts }: { uri?: string; parts: VehiclePart[] }) {
  const colors = Colors.colors;
  const s = styles(colors);
  const [outcome, setOutcome] = useState<'loaded' | 'failed'>();
  // Without an address there is nothing to wait for, so the error text shows at once instead of a
  // spinner.
  const state = uri ? outcome : 'failed';
  // A part can come twice, as a known damage and as a selected one. The map keeps one per code,
  // which also keeps the keys of the dots unique. A part whose posX or posY is missing or 0 gets
  // no dot.
  const dots = new Map(
    parts.filter(({ posX, posY }) => posX && posY).map((one) => [one.code, one]),
  );
  // A part at posX 155 and posY 135 gets its dot 100 from the start and 100 from the bottom of the
  // section. The section's lower padding of 24 counts, so this is 76 above the picture's lower
  // edge.
  return (
    <View {...leftToRight}>
      <View style={s.section}>
        <CachedImage
          uri={uri}
          onLoad={() => setOutcome('loaded')}
          onError={() => setOutcome('failed')}
          style={s.picture}
        />
        {state !== 'loaded' && (
          <View style={s.placeholder}>
            {state === 'failed' ? (
              <Text style={s.sorry}>{strings('image.loadingFailed')}</Text>
            ) : (
              <Spinner size={20} color={colors.PRIMARY} />
            )}
          </View>
        )}
        {[...dots.values()].map(({ code, posX, posY }) => (
          // The scale of the editor in which the backend's staff place the dots.
          <View key={code} style={[s.dot, { start: posX / 1.55, bottom: posY / 1.35 }]} />
        ))}
      </View>
    </View>
  );
}

/** Fixed, because the places of the dots don't scale. */
const WIDTH = 273;

/**
 * The placeholder's `bottom` has to follow the spread, whose 0 it replaces: the cover then ends
 * with the picture and leaves the lower padding free.
 */
const styles = createStyles((colors) => ({
  section: { width: WIDTH, alignSelf: 'center', marginTop: 40, paddingBottom: 24 },
  picture: { width: '100%', height: 260 },
  placeholder: {
    ...StyleSheet.absoluteFill,
    bottom: 24,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: corners.card,
    backgroundColor: patchGround(colors),
  },
  sorry: { paddingHorizontal: 16, textAlign: 'center', color: faintInk(colors) },
  dot: {
    position: 'absolute',
    width: 16,
    height: 16,
    borderRadius: corners.round,
    borderWidth: 3,
    borderColor: 'tomato',
    backgroundColor: colors.DANGER,
  },
}));
