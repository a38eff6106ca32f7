/*
 * Draws the progress of an unlock in one fixed square, as either a viewfinder or a padlock. The
 * state it is given picks the picture, and a boolean inside each picture decides which animation
 * objects join its styles. It keeps no state and reports nothing back, so the caller has to time
 * the steps itself, with the exported duration for the tick. The shapes, the keyframes and the
 * styles share one set of coordinates, so a change to one of them usually needs a change to the
 * others.
 */
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';
import Svg, { Path } from 'react-native-svg';
import { strings } from '@/core/texts/strings';
import { Text } from '@/ui/components/Text';
import { corners } from '@/ui/theme/corners';
import { leftToRight } from '@/ui/theme/leftToRight';
import { textStyles } from '@/ui/theme/textStyles';

/**
 * A scanned code passes through these in order. A typed one skips 'scanned', and an unlock that
 * fails goes from 'renting' back to 'scanning'.
 */
export type RentState = 'scanning' | 'scanned' | 'renting' | 'rented';

/** Milliseconds. The screen counts them, because a hidden page doesn't finish its animations. */
export const SCANNED_DURATION = 500;

/**
 * The paths below are written in units of this square and no viewBox scales them, so another size
 * would leave them off centre.
 */
const BOX = 300;
/**
 * Must stay in the six-digit form, because the beam's shadow appends two digits for its opacity:
 * 99 is 153 of 255, or 60%.
 */
const WHITE = '#FFFFFF';
/** The picture behind it may have any colour. */
const SHADE = 'rgba(11, 27, 42, 0.8)';

/** Over the camera's picture: a frame for the code, a tick once it is read, then a padlock that opens with the vehicle. */
export function UnlockAnimation({ rentState }: { rentState: RentState }) {
  // Both states share one Padlock that stays mounted, so the lock on show is the one that opens.
  const isLock = rentState === 'renting' || rentState === 'rented';
  return (
    <View {...leftToRight}>
      <View style={s.box}>
        {isLock ? (
          <Padlock opens={rentState === 'rented'} />
        ) : (
          <Finder hasFound={rentState === 'scanned'} />
        )}
      </View>
    </View>
  );
}

/**
 * Four open strokes, 35 from the edges. The first goes from (35, 85) up to y 55, round a 20 radius
 * to (55, 35) and on to x 85.
 */
const CORNERS =
  'M35 85V55a20 20 0 0 1 20-20h30M215 35h30a20 20 0 0 1 20 20v30M265 215v30a20 20 0 0 1-20 20h-30M85 265H55a20 20 0 0 1-20-20v-30';
const line = { fill: 'none', strokeLinecap: 'round', strokeLinejoin: 'round' } as const;

/**
 * Strokes the path twice. The dark stroke lies beneath and is 3 wider, so 1.5 of it shows on
 * either side and keeps the white visible on a bright picture.
 */
function Drawing({ path, width }: { path: string; width: number }) {
  return (
    <Svg width={BOX} height={BOX}>
      <Path {...line} d={path} stroke={SHADE} strokeOpacity={0.5} strokeWidth={width + 3} />
      <Path {...line} d={path} stroke={WHITE} strokeWidth={width} />
    </Svg>
  );
}

/**
 * The corners stay mounted and shrink when a code is found. The beam and the tick have different
 * keys, so React mounts a new view for the tick instead of reusing the moving beam.
 */
function Finder({ hasFound }: { hasFound: boolean }) {
  return (
    <>
      <Animated.View style={[s.fill, hasFound && closingIn]}>
        <Drawing path={CORNERS} width={5} />
      </Animated.View>
      {hasFound ? (
        <Animated.View key="tick" style={[s.fill, appearing]}>
          <View style={s.disc} />
          <View style={s.fill}>
            <Drawing path="M128 151l15 15 30-32" width={7} />
          </View>
        </Animated.View>
      ) : (
        <Animated.View key="beam" style={[s.beam, sweeping]} />
      )}
    </>
  );
}

/**
 * A screen reader gets the whole picture as one element, whose label changes when the lock opens.
 * The caption's key changes with it, so its fade starts on a new view.
 */
function Padlock({ opens }: { opens: boolean }) {
  return (
    <View
      accessible
      role="status"
      accessibilityLabel={strings(opens ? 'Camera.unlocked' : 'Camera.unlocking')}
      style={s.fill}
    >
      <View style={s.plate} />
      <Animated.View style={[s.lock, opens && dropping]}>
        <Animated.View style={[s.hinge, opens && swinging]}>
          <Svg width={s.hinge.width} height={s.hinge.height}>
            <Path
              {...line}
              d={`M2.5 26V11.5a${LEGS / 2} ${LEGS / 2} 0 0 1 ${LEGS} 0V32`}
              stroke={WHITE}
              strokeWidth={5}
            />
          </Svg>
        </Animated.View>
        <View style={s.body} />
      </Animated.View>
      <Animated.View key={String(opens)} style={[s.caption, opens ? vanishing : breathing]}>
        <Text style={s.captionText}>{strings('Camera.unlocking')}</Text>
      </Animated.View>
    </View>
  );
}

/**
 * The beam's middle is at 150, so it moves between 60 and 240. Alternating turns it round at each
 * end, where it would otherwise jump back to the top.
 */
const sweeping = {
  animationName: {
    from: { transform: [{ translateY: -90 }] },
    to: { transform: [{ translateY: 90 }] },
  },
  animationDuration: '1400ms',
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
  animationTimingFunction: 'ease-in-out',
} as const;

/**
 * Filling in both directions holds the last keyframe. Without it the corners would spring back to
 * full size during the rest of the pause.
 */
const once = { animationDuration: SCANNED_DURATION, animationFillMode: 'both' } as const;
const closingIn = {
  ...once,
  animationName: { from: { transform: [{ scale: 1 }] }, to: { transform: [{ scale: 0.8 }] } },
} as const;
const appearing = {
  ...once,
  animationName: {
    from: { opacity: 0, transform: [{ scale: 0.4 }] },
    '70%': { opacity: 1, transform: [{ scale: 1.1 }] },
    to: { opacity: 1, transform: [{ scale: 1 }] },
  },
} as const;

const breathing = {
  animationName: { from: { opacity: 1 }, '50%': { opacity: 0.5 }, to: { opacity: 1 } },
  animationDuration: '2540ms',
  animationIterationCount: 'infinite',
} as const;

/* The lock drops, its shackle lifts and swings round, and both fade. */
const opening = { animationDuration: '1270ms', animationFillMode: 'both' } as const;
/**
 * Its percentages match those of `swinging`: down by 18% (229 ms), still until 71% (902 ms), then
 * fading. The shackle is a child of this view, so it drops and fades along.
 */
const dropping = {
  ...opening,
  animationName: {
    from: { opacity: 1, transform: [{ translateY: 0 }] },
    '18%': { opacity: 1, transform: [{ translateY: 11 }] },
    '71%': { opacity: 1, transform: [{ translateY: 11 }] },
    '97%': { opacity: 0, transform: [{ translateY: 11 }] },
    to: { opacity: 0, transform: [{ translateY: 11 }] },
  },
} as const;
/**
 * Waits for the drop, lifts by 3 until 34%, then goes from scaleX 1 through 0 to -1, which looks
 * like a half turn.
 */
const swinging = {
  ...opening,
  animationName: {
    from: { transform: [{ translateY: 0 }, { scaleX: 1 }] },
    '18%': { transform: [{ translateY: 0 }, { scaleX: 1 }] },
    '34%': { transform: [{ translateY: -3 }, { scaleX: 1 }] },
    '71%': { transform: [{ translateY: -3 }, { scaleX: -1 }] },
    to: { transform: [{ translateY: -3 }, { scaleX: -1 }] },
  },
} as const;
const vanishing = {
  animationName: { from: { opacity: 1 }, to: { opacity: 0 } },
  animationDuration: '130ms',
  animationFillMode: 'both',
} as const;

/** Between the legs of the shackle. */
const LEGS = 17;
const LOCK_CORNER = 5;

/**
 * The numbers depend on each other. The disc is centred because 106 + 88 + 106 is 300. The hinge
 * is 2 * 17 + 5 = 39 wide, so its middle is 19.5, just where the path puts the fixed leg: 2.5 +
 * 17.
 */
const s = StyleSheet.create({
  box: { width: BOX, height: BOX },
  fill: StyleSheet.absoluteFill,
  beam: {
    position: 'absolute',
    top: 149,
    start: 55,
    end: 55,
    height: 2,
    borderRadius: corners.round,
    backgroundColor: WHITE,
    boxShadow: `0px 0px 12px 2px ${WHITE}99`,
  },
  disc: { margin: 106, width: 88, height: 88, borderRadius: corners.round, backgroundColor: SHADE },
  plate: {
    position: 'absolute',
    top: 48,
    alignSelf: 'center',
    width: 140,
    height: 116,
    borderRadius: corners.sheet,
    backgroundColor: SHADE,
  },
  lock: { position: 'absolute', top: 93, alignSelf: 'center' },
  body: { width: 38, height: 24, borderRadius: LOCK_CORNER, backgroundColor: WHITE },
  // The fixed leg is in the middle of this box, so mirroring the box swings the shackle around that leg.
  hinge: { position: 'absolute', top: -22, start: 8, width: 2 * LEGS + 5, height: 35 },
  caption: { position: 'absolute', top: 130, alignSelf: 'center' },
  captionText: { ...textStyles.caption, fontWeight: '600', color: WHITE },
});
