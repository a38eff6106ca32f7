import { Fragment, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated, {
  interpolate,
  interpolateColor,
  type SharedValue,
  useAnimatedScrollHandler,
  useAnimatedStyle,
  useSharedValue,
} from 'react-native-reanimated';
import { width } from '@/core/config';
import { corners } from '../theme/corners';
import { leftToRight } from '../theme/leftToRight';

interface SimpleCarouselProps<Item> {
  data: readonly Item[];
  /** Draws one page, as wide as the screen. */
  renderItem: (item: Item, index: number, data: readonly Item[]) => ReactNode;
  dotColor: string;
  dotCurrentColor: string;
}

/** Pages side by side, with dots over their lower edge. */
export function SimpleCarousel<Item>({
  data,
  renderItem,
  dotColor,
  dotCurrentColor,
}: SimpleCarouselProps<Item>) {
  const offset = useSharedValue(0);
  const onScroll = useAnimatedScrollHandler((event) => {
    offset.value = event.contentOffset.x;
  });
  return (
    // Always left to right: platforms measure a right-to-left offset differently, and pictures have no reading
    // direction.
    <View {...leftToRight}>
      <View style={styles.container}>
        <Animated.ScrollView
          horizontal
          pagingEnabled
          showsHorizontalScrollIndicator={false}
          scrollEventThrottle={1}
          onScroll={onScroll}
        >
          {data.map((item, index) => (
            // Pages can only be told apart by their place.
            // biome-ignore lint/suspicious/noArrayIndexKey: see above
            <Fragment key={index}>{renderItem(item, index, data)}</Fragment>
          ))}
        </Animated.ScrollView>
        {data.length > 1 && (
          <View style={styles.dots}>
            {data.map((_, index) => (
              <Dot
                // biome-ignore lint/suspicious/noArrayIndexKey: a dot is its place
                key={index}
                offset={offset}
                at={index * width}
                color={dotColor}
                currentColor={dotCurrentColor}
              />
            ))}
          </View>
        )}
      </View>
    </View>
  );
}

interface DotProps {
  offset: SharedValue<number>;
  /** The offset at which the dot's page is exactly in view. */
  at: number;
  color: string;
  currentColor: string;
}

function Dot({ offset, at, color, currentColor }: DotProps) {
  const style = useAnimatedStyle(() => {
    const range = [at - width, at, at + width];
    return {
      width: interpolate(offset.value, range, [8, 16, 8], 'clamp'),
      backgroundColor: interpolateColor(offset.value, range, [color, currentColor, color]),
    };
  });
  return <Animated.View style={[styles.dot, style]} />;
}

const styles = StyleSheet.create({
  container: { overflow: 'hidden' },
  // On a dark pill: the picture may have any colour.
  dots: {
    position: 'absolute',
    bottom: 3,
    flexDirection: 'row',
    alignSelf: 'center',
    paddingVertical: 5,
    paddingHorizontal: 2,
    borderRadius: corners.round,
    backgroundColor: '#00000099',
  },
  dot: { height: 8, borderRadius: corners.round, marginHorizontal: 5 },
});
