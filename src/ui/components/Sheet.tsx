import {
  createContext,
  type ReactNode,
  type Ref,
  useCallback,
  useContext,
  useEffect,
  useImperativeHandle,
  useMemo,
  useRef,
  useState,
} from 'react';
import {
  type LayoutChangeEvent,
  Pressable,
  type ScrollViewProps,
  type StyleProp,
  StyleSheet,
  View,
  type ViewStyle,
} from 'react-native';
import {
  GestureDetector,
  type PanGesture,
  useNativeGesture,
  usePanGesture,
} from 'react-native-gesture-handler';
import Animated, {
  Easing,
  interpolate,
  type SharedValue,
  scrollTo,
  useAnimatedRef,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN } from 'react-native-worklets';
import { height as screenHeight } from '@/core/config';
import { Colors } from '@/core/palette';
import { createStyles } from '../theme/createStyles';
import { sheetSurface } from '../theme/sheets';
import { Overlay } from './Overlay';
import { useBottomInset } from './useBottomInset';
import { useDismissKeys } from './useDismissKeys';
import { useIsNew } from './useIsNew';
import { useKeyboardOverlap } from './useKeyboardOverlap';

export interface SheetRef {
  close(): void;
  /** Moves the sheet to one of its stops, counted from 0. */
  snapTo(stop: number): void;
}

export interface SheetProps {
  isOpen: boolean;
  /** Called when the sheet has closed, for whatever reason. */
  onClose?: () => void;
  /** Called when the height at which the sheet rests has changed, measured from the system's bar. */
  onHeight?: (height: number) => void;
  children?: ReactNode;
  ref?: Ref<SheetRef>;
  /** Replaces the surface's style. */
  style?: StyleProp<ViewStyle>;
  /**
   * The heights at which the sheet can rest, measured from the system's bar, the lowest first. By default the height of
   * its content.
   */
  stops?: readonly number[];
  /** The stop at which it opens. */
  initialStop?: number;
  /** Covers the whole app, headers included; false keeps it within its parent. */
  coverScreen?: boolean;
  /** Without a backdrop the screen beside the sheet can be used. */
  hasBackdrop?: boolean;
  backdropColor?: string;
  backdropOpacity?: number;
  swipeToClose?: boolean;
  backdropPressToClose?: boolean;
  backButtonClose?: boolean;
  /** False shows the sheet without sliding in. */
  animateOpening?: boolean;
  accessibilityLabel?: string;
}

/**
 * Points from the sheet's top edge. A drag that begins there always moves the sheet, even if its content is scrolled.
 */
const HANDLE_ZONE = 44;
const rising = { duration: 280, easing: Easing.out(Easing.cubic) };
const falling = { duration: 200, easing: Easing.in(Easing.quad) };
const settling = { damping: 40, stiffness: 400, overshootClamping: true };

/** A sheet that slides up from the bottom edge and follows the finger. */
export function Sheet(props: SheetProps) {
  const { isOpen, coverScreen = true, hasBackdrop = true } = props;
  // `isShown` stays true until the sheet has slid out. `isDismissed` means that the rider has closed the sheet, which
  // then stays closed until `isOpen` changes.
  const [isShown, setIsShown] = useState(isOpen);
  const [isDismissed, setIsDismissed] = useState(false);
  const [wasOpen, setWasOpen] = useState(isOpen);
  if (isOpen !== wasOpen) {
    setWasOpen(isOpen);
    setIsDismissed(false);
    if (isOpen) setIsShown(true);
  }
  const isUp = isShown && isOpen && !isDismissed;
  if (!isShown) return null;

  const onClose = () => {
    setIsShown(false);
    props.onClose?.();
  };
  const sheet = (
    <ShownSheet
      {...props}
      isOpen={isUp}
      coverScreen={coverScreen}
      onClose={onClose}
      setIsDismissed={setIsDismissed}
    />
  );
  if (!coverScreen) return sheet;
  return (
    <Overlay isModal={hasBackdrop} isLeaving={!isUp}>
      {sheet}
    </Overlay>
  );
}

function ShownSheet({
  isOpen,
  onClose,
  children,
  ref,
  style,
  stops,
  initialStop = 0,
  coverScreen,
  hasBackdrop = true,
  backdropColor,
  backdropOpacity = 0.1,
  swipeToClose = true,
  backdropPressToClose = true,
  backButtonClose = false,
  animateOpening = true,
  accessibilityLabel,
  onHeight,
  setIsDismissed,
}: SheetProps & { onClose: () => void; setIsDismissed: (is: boolean) => void }) {
  const colors = Colors.colors;
  const s = styles(colors);
  const bottomInset = useBottomInset();
  const { ref: keyboardRef, overlap } = useKeyboardOverlap();
  /** The height of the system's bar, or 0 if the keyboard has lifted the sheet off it. */
  const foot = overlap === 0 ? bottomInset : 0;

  const full = stops?.at(-1);
  /** The `offset` at which the sheet rests at a stop. */
  const restOf = (stop: number) => (full === undefined ? 0 : full - (stops?.[stop] ?? full));
  /** How far the surface is below its highest position. Without an opening animation it starts at its stop. */
  const offset = useSharedValue(animateOpening ? screenHeight : restOf(initialStop));
  const surfaceHeight = useSharedValue(0);
  const rest = useSharedValue(restOf(initialStop));
  /**
   * True while the sheet slides out. Drags are then ignored: they would stop it halfway, and it would never report that
   * it has closed.
   */
  const isLeaving = useSharedValue(false);
  const [lowered, setLowered] = useState(restOf(initialStop));
  const isAtTop = lowered === 0;
  useEffect(() => {
    if (full !== undefined) onHeight?.(full - lowered);
  }, [full, lowered, onHeight]);

  const latestOnClose = useRef(onClose);
  latestOnClose.current = onClose;
  const reportClosed = useCallback(() => latestOnClose.current(), []);
  const close = useCallback(() => setIsDismissed(true), [setIsDismissed]);

  const slideOut = useCallback(() => {
    if (surfaceHeight.value === 0) {
      reportClosed(); // it has not been drawn yet
      return;
    }
    offset.value = withTiming(surfaceHeight.value, falling, (finished) => {
      if (finished) scheduleOnRN(reportClosed);
    });
  }, [offset, surfaceHeight, reportClosed]);

  useImperativeHandle(ref, () => ({
    close,
    snapTo(stop) {
      rest.value = restOf(stop);
      setLowered(restOf(stop));
      offset.value = withSpring(restOf(stop), settling);
    },
  }));

  useEffect(() => {
    isLeaving.value = !isOpen;
    if (!isOpen) slideOut();
    // Without a layout it can't open yet: `onLayout` will do it.
    else if (surfaceHeight.value > 0) offset.value = withTiming(rest.value, rising);
  }, [isOpen, slideOut, isLeaving, offset, rest, surfaceHeight]);

  const onLayout = ({ nativeEvent }: LayoutChangeEvent) => {
    const isFirst = surfaceHeight.value === 0;
    surfaceHeight.value = nativeEvent.layout.height;
    // In a browser, a covered screen has no size at all.
    if (full === undefined && nativeEvent.layout.height > 0) {
      onHeight?.(Math.round(nativeEvent.layout.height - foot));
    }
    if (!isFirst || !animateOpening) return;
    offset.value = nativeEvent.layout.height;
    offset.value = withTiming(rest.value, rising);
  };

  const start = useSharedValue(0);
  const onHandle = useSharedValue(false);
  const scrolled = useSharedValue(0);
  const rests = useMemo(
    () => (full === undefined || !stops ? [0] : stops.map((stop) => full - stop)),
    [full, stops],
  );
  const [ownDrags, setOwnDrags] = useState(0);
  const pan = usePanGesture({
    hitSlop: ownDrags > 0 ? { top: 0, height: HANDLE_ZONE } : 0,
    enabled: isOpen && (swipeToClose || rests.length > 1),
    activeOffsetY: [-6, 6],
    failOffsetX: [-20, 20],
    onBegin: (event) => {
      'worklet';
      onHandle.value = event.y < HANDLE_ZONE;
    },
    onActivate: () => {
      'worklet';
      start.value = offset.value;
    },
    onUpdate: (event) => {
      'worklet';
      if (isLeaving.value) return;
      if (scrolled.value > 0 && !onHandle.value) {
        // The content scrolls back to its beginning first.
        start.value = offset.value - event.translationY;
      } else {
        const lowest = swipeToClose ? surfaceHeight.value : Math.max(...rests);
        offset.value = Math.min(lowest, Math.max(0, start.value + event.translationY));
      }
    },
    onDeactivate: (event) => {
      'worklet';
      if (isLeaving.value) return;
      const target = offset.value + event.velocityY * 0.15;
      const places = swipeToClose ? [...rests, surfaceHeight.value] : rests;
      const nearest = places.reduce((best, place) =>
        Math.abs(place - target) < Math.abs(best - target) ? place : best,
      );
      if (swipeToClose && nearest === surfaceHeight.value) {
        isLeaving.value = true;
        offset.value = withTiming(nearest, falling);
        scheduleOnRN(close);
      } else {
        rest.value = nearest;
        scheduleOnRN(setLowered, nearest);
        offset.value = withSpring(nearest, settling);
      }
    },
  });

  const surfaceStyle = useAnimatedStyle(() => ({ transform: [{ translateY: offset.value }] }));
  const backdropStyle = useAnimatedStyle(() => ({
    opacity:
      surfaceHeight.value === 0
        ? 0
        : interpolate(offset.value, [0, surfaceHeight.value], [backdropOpacity, 0], 'clamp'),
  }));

  const canDismiss = swipeToClose || backdropPressToClose || backButtonClose;
  const keysRef = useDismissKeys(isOpen && hasBackdrop && coverScreen === true, {
    onBack: backButtonClose ? close : undefined,
    onEscape: canDismiss ? close : undefined,
  });
  const scrolling = useMemo(
    () => ({ pan, scrolled, offset, isAtTop, setOwnDrags }),
    [pan, scrolled, offset, isAtTop],
  );

  // A backdrop that can be neither seen nor pressed would only block the map.
  const backdropBlocks = hasBackdrop && (coverScreen || backdropPressToClose);
  return (
    <View
      ref={keysRef}
      // While it slides out, neither its content nor the screen below gets any touches.
      style={[s.layer, isOpen ? s.passing : s.leaving]}
    >
      {backdropBlocks && (
        <Animated.View
          style={[
            s.fill,
            { backgroundColor: backdropColor ?? colors.MODAL_BACKDROP },
            backdropStyle,
          ]}
        >
          <Backdrop onPress={backdropPressToClose ? close : undefined} />
        </Animated.View>
      )}
      {/* Also needs `leaving`: in a browser, its "box-none" would let the surface take presses again. */}
      <View ref={keyboardRef} style={[s.area, !isOpen && s.leaving, { paddingBottom: overlap }]}>
        <GestureDetector gesture={pan}>
          <Animated.View
            onLayout={onLayout}
            role={hasBackdrop ? 'dialog' : undefined}
            accessibilityLabel={accessibilityLabel}
            onAccessibilityEscape={canDismiss ? close : undefined}
            style={[
              style ?? s.surface,
              s.limits,
              full !== undefined && { height: full + foot },
              surfaceStyle,
            ]}
          >
            <ScrollingContext.Provider value={scrolling}>{children}</ScrollingContext.Provider>
            {/* A view and not a padding, because the caller's style may set the padding. */}
            <View style={{ height: foot }} />
          </Animated.View>
        </GestureDetector>
      </View>
    </View>
  );
}

/** Ignores the second tap of a double tap, so that it doesn't close the sheet that the first one has opened. */
function Backdrop({ onPress }: { onPress?: () => void }) {
  return (
    <Pressable
      disabled={useIsNew('')}
      testID="sheet-backdrop"
      // Hidden from screen readers: there is a button, a key or a swipe to close it.
      accessible={false}
      tabIndex={-1}
      importantForAccessibility="no"
      onPress={onPress}
      style={StyleSheet.absoluteFill}
    />
  );
}

interface Scrolling {
  pan: PanGesture;
  scrolled: SharedValue<number>;
  offset: SharedValue<number>;
  isAtTop: boolean;
  setOwnDrags(count: (held: number) => number): void;
}

const ScrollingContext = createContext<Scrolling | null>(null);

/** For content with drags of its own, like a wheel: the sheet then moves only by its top edge. */
export function useOwnDrags() {
  const count = useContext(ScrollingContext)?.setOwnDrags;
  useEffect(() => {
    count?.((held) => held + 1);
    return () => count?.((held) => held - 1);
  }, [count]);
}

/** Scrolls inside a sheet. While the content is at its beginning, a drag moves the sheet instead. */
export function SheetScrollView({ children, ...props }: ScrollViewProps) {
  const scrolling = useContext(ScrollingContext);
  if (!scrolling) throw new Error('SheetScrollView stands in a Sheet');
  const { pan, scrolled, offset, isAtTop } = scrolling;
  const ref = useAnimatedRef<Animated.ScrollView>();
  const gesture = useNativeGesture({ simultaneousWith: pan });
  const onScroll = useAnimatedScrollHandler((event) => {
    // While the sheet itself is being dragged, the content stays where it is.
    if (offset.value > 0 && event.contentOffset.y > 0) scrollTo(ref, 0, 0, false);
    else scrolled.value = event.contentOffset.y;
  });
  return (
    <GestureDetector gesture={gesture}>
      <Animated.ScrollView
        bounces={false}
        overScrollMode="never"
        keyboardShouldPersistTaps="handled"
        showsVerticalScrollIndicator={false}
        {...props}
        ref={ref}
        scrollEnabled={isAtTop}
        scrollEventThrottle={16}
        onScroll={onScroll}
      >
        {children}
      </Animated.ScrollView>
    </GestureDetector>
  );
}

const styles = createStyles((colors) => ({
  layer: { ...StyleSheet.absoluteFill, zIndex: 1 },
  // In a style sheet, because react-native-web ignores "box-none" in inline styles.
  passing: { pointerEvents: 'box-none' },
  leaving: { pointerEvents: 'box-only' },
  fill: StyleSheet.absoluteFill,
  area: { flex: 1, justifyContent: 'flex-end', pointerEvents: 'box-none' },
  surface: {
    paddingTop: 35,
    ...sheetSurface(colors),
  },
  // Part of the screen below stays visible.
  limits: { flexShrink: 1, maxHeight: screenHeight * 0.92 },
}));
