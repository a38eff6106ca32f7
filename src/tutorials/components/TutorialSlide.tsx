/*
 * Draws one tutorial page: the picture in the space left over, the title below it and a text that
 * scrolls in a fixed height. Both texts pass through `slideText` together with their optional
 * translation keys. When the slide becomes the current one, its scroll bar flashes.
 */
import { type ComponentRef, useEffect, useRef } from 'react';
import { Image, type ImageSourcePropType, ScrollView, View } from 'react-native';
import { height } from '@/core/config';
import { Colors } from '@/core/palette';
import type { Slide } from '@/core/utils/tutorials';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { createStyles } from '@/ui/theme/createStyles';
import { softInk } from '@/ui/theme/ink';
import { CARD_GUTTER } from '@/ui/theme/pageStyles';
import { textStyles } from '@/ui/theme/textStyles';
import { slideText } from '../slideText';

export interface TutorialSlideProps {
  slide: Pick<Slide, 'title' | 'text'> & {
    /**
     * An empty string means no picture. The space above the title stays, so the title is not moved
     * to the top.
     */
    image: ImageSourcePropType | '';
    translationKeys?: Slide['translationKeys'];
  };
  isCurrent: boolean;
}

export function TutorialSlide({ slide, isCurrent }: TutorialSlideProps) {
  const description = useRef<ComponentRef<typeof ScrollView>>(null);
  const s = styles(Colors.colors);
  const { title, text, image, translationKeys } = slide;

  // Shows riders that a long text can be scrolled.
  useEffect(() => {
    // Depends on `isCurrent` and not just on mounting, because `TutorialSlides` mounts all slides
    // at once, and those out of view would flash unseen.
    if (isCurrent) description.current?.flashScrollIndicators();
  }, [isCurrent]);

  return (
    <View style={s.slide}>
      <View style={s.upper}>
        {image !== '' && (
          <Image
            source={image}
            resizeMode="contain"
            style={s.picture}
            accessibilityIgnoresInvertColors
          />
        )}
      </View>
      <Title style={s.title}>{slideText(translationKeys?.title, title)}</Title>
      <ScrollView ref={description} style={s.description}>
        <Text style={s.text}>{slideText(translationKeys?.description, text)}</Text>
      </ScrollView>
    </View>
  );
}

/**
 * `upper` grows and `description` does not: on a screen 800 high the text gets 200, whatever its
 * length, and the picture shrinks to fit what the title and padding leave.
 */
const styles = createStyles((colors) => ({
  slide: { flex: 1, paddingHorizontal: CARD_GUTTER },
  upper: { flex: 1, justifyContent: 'center', paddingVertical: 16 },
  picture: { width: '100%', height: '100%' },
  title: { ...textStyles.title, marginBottom: 10 },
  description: { flexGrow: 0, height: 0.25 * height },
  text: {
    ...textStyles.body,
    color: softInk(colors),
  },
}));
