/*
 * Runs a tutorial from its first slide to its close. The index kept here drives the pager, the
 * dots and the arrow; a swipe in the pager or a press on the arrow changes it, and each slide
 * learns from it whether it is the current one. Skipping and the arrow on the last slide both end
 * in `finish`, which lets `onClose` through once.
 */
import { useRef, useState } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { Colors } from '@/core/palette';
import { selectTutorialSettings } from '@/core/settings/selectors';
import { useSelector } from '@/core/store/hooks';
import { strings } from '@/core/texts/strings';
import type { Slide } from '@/core/utils/tutorials';
import { NextArrow } from '@/ui/components/NextArrow';
import { PageDots } from '@/ui/components/PageDots';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { Images } from '@/ui/images';
import { createStyles } from '@/ui/theme/createStyles';
import { CARD_GUTTER } from '@/ui/theme/pageStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { Theme } from '@/ui/theme/theme';
import { Pager } from './Pager';
import { TutorialSlide, type TutorialSlideProps } from './TutorialSlide';

/**
 * Each name serves three times: `slide01` picks the image `Images.slide01` and the texts
 * `Tutorial.slide01` and `Tutorial.slide01Description`. A new name needs all three.
 */
const DEFAULT_SLIDES = ['slide01', 'slide02', 'slide03', 'slide04'] as const;

/**
 * A function and not a constant, so the texts are looked up when a tutorial is drawn and not when
 * the module loads.
 */
const defaultSlides = (): TutorialSlideProps['slide'][] =>
  DEFAULT_SLIDES.map((name) => ({
    image: Images[name],
    title: strings(`Tutorial.${name}`),
    text: strings(`Tutorial.${name}Description`),
  }));

interface TutorialSlidesProps {
  /** By default the built-in slides. */
  customSlides?: Slide[];
  /** Called once, when the rider has finished or skipped them. */
  onClose: () => void;
}

/** A tutorial as a sequence of full-screen slides. */
export function TutorialSlides({ customSlides, onClose }: TutorialSlidesProps) {
  // An empty list counts as none and also gives the built-in slides, so there is at least one
  // slide and the last index is never negative.
  const slides = customSlides?.length ? customSlides : defaultSlides();
  const [index, setIndex] = useState(0);
  const { mandatory } = useSelector(selectTutorialSettings);
  const insets = useSafeAreaInsets();
  const colors = Colors.colors;
  const s = styles(colors);

  // The screen still reacts to presses while it slides out.
  const isFinished = useRef(false);
  // The ref changes at once, whereas a state would change only with the next render, and a second
  // quick press could still see the old value. It is set before `onClose`, so even a call from
  // within that would stop at the check.
  const finish = () => {
    if (isFinished.current) return;
    isFinished.current = true;
    onClose();
  };
  // With the four built-in slides this is true at index 3. The arrow then finishes instead of
  // adding one, which keeps the index within the list.
  const isLast = index === slides.length - 1;

  return (
    <View style={[s.screen, { paddingTop: insets.top + 44, paddingBottom: insets.bottom + 20 }]}>
      <Pager index={index} onChange={setIndex}>
        {slides.map((slide, place) => (
          <TutorialSlide
            // biome-ignore lint/suspicious/noArrayIndexKey: a slide is its place
            key={place}
            slide={slide}
            isCurrent={place === index}
          />
        ))}
      </Pager>
      {/* On a row of their own: "Skip" is a long word in other languages. */}
      <PageDots count={slides.length} index={index} style={s.dots} />
      <View style={s.controls}>
        <View style={s.side}>
          {!mandatory && (
            <PressArea onPress={finish} hitSlop={12}>
              <Text style={s.skip}>{strings('Tutorial.skip')}</Text>
            </PressArea>
          )}
        </View>
        <NextArrow isLast={isLast} onPress={isLast ? finish : () => setIndex(index + 1)} />
      </View>
    </View>
  );
}

/**
 * `side` takes the free width even when a mandatory tutorial leaves it empty, so the arrow stays
 * at the end of the row with or without "Skip".
 */
const styles = createStyles((colors) => ({
  screen: { flex: 1, ...Theme(colors).headerStyleBackground },
  controls: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: CARD_GUTTER },
  side: { flex: 1, alignItems: 'flex-start' },
  skip: { ...textStyles.title, color: colors.PRIMARY },
  dots: { paddingVertical: 8 },
}));
