/*
 * Lets the rider give one to five stars and, for one to four, pick reasons. It keeps no state:
 * stars and chosen tags come from the parent, and presses go back through `onStars` and
 * `onTagToggle`. Without stars, or with all five, the reasons are hidden, but nothing here clears
 * the ones already chosen.
 */
import { ScrollView, View } from 'react-native';
import { Colors } from '@/core/palette';
import { hasText, strings } from '@/core/texts/strings';
import { PressArea } from '@/ui/components/PressArea';
import { Text } from '@/ui/components/Text';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { hairline, softInk } from '@/ui/theme/ink';
import { GUTTER } from '@/ui/theme/pageStyles';
import { textStyles } from '@/ui/theme/textStyles';

const STARS = [1, 2, 3, 4, 5];

/**
 * A tag without a text of its own is shown as it is, so new tags need no new app texts to appear.
 */
const tagText = (tag: string) =>
  hasText(`FeedbackTags.${tag}`) ? strings(`FeedbackTags.${tag}`) : tag;

interface RideRatingProps {
  /** 0 while none is chosen. */
  stars: number;
  /**
   * Gets the number of the pressed star, also when that star is the chosen one already.
   */
  onStars: (stars: number) => void;
  /** The reasons that the rider can choose from. */
  tags: string[];
  selectedTags: string[];
  /**
   * Gets only the tag, not its new state; the parent works out whether to add or remove it.
   */
  onTagToggle: (tag: string) => void;
  hasLine: boolean;
}

export function RideRating({
  stars,
  onStars,
  tags,
  selectedTags,
  onTagToggle,
  hasLine,
}: RideRatingProps) {
  const s = styles(Colors.colors);
  // With `stars` at 3, the first three icons are solid and the last two are outlines. Only the
  // third is marked as checked, since a radio group has a single choice.
  return (
    <View style={s.block}>
      {hasLine && <View style={s.line} />}
      <Text style={s.caption}>{strings('Summary.rate')}</Text>
      <View accessibilityRole="radiogroup" style={s.stars}>
        {STARS.map((star) => (
          <PressArea
            key={star}
            accessibilityRole="radio"
            accessibilityLabel={`${star} / 5`}
            aria-checked={star === stars}
            onPress={() => onStars(star)}
            style={s.star}
          >
            <Icon
              name={star <= stars ? 'solid' : 'line'}
              size={22}
              color={star <= stars ? '#FEDB34' : '#CAD2E1'}
            />
          </PressArea>
        ))}
      </View>
      {stars > 0 && stars < 5 && (
        <>
          <Text style={s.question}>{strings('Summary.tags')}</Text>
          <ScrollView
            horizontal
            showsHorizontalScrollIndicator={false}
            contentContainerStyle={s.chips}
          >
            {tags.map((tag) => {
              // Compares the raw tags, not the texts shown, so the choice does not depend on the
              // language.
              const isChosen = selectedTags.includes(tag);
              return (
                <PressArea
                  key={tag}
                  accessibilityRole="checkbox"
                  aria-checked={isChosen}
                  onPress={() => onTagToggle(tag)}
                  style={[s.chip, isChosen && s.chosenChip]}
                >
                  <Text style={[s.chipText, isChosen && s.chosenText]}>{tagText(tag)}</Text>
                </PressArea>
              );
            })}
          </ScrollView>
        </>
      )}
    </View>
  );
}

/**
 * The "1F" is appended as the alpha part of a hex colour, about 12 % opaque, so `colors.WHITE` has
 * to be a six-digit hex value.
 */
const styles = createStyles((colors) => {
  // Chosen tags stand out against the card in both modes.
  const [quiet, loud] = colors.COLORMODE
    ? [`${colors.WHITE}1F`, colors.WHITE]
    : [colors.GRAY_20, colors.BLACK_100];
  // Mirrors the pair above, so that text and chip contrast: with COLORMODE set a chosen tag is
  // black on white, otherwise white on black.
  const [quietText, loudText] = colors.COLORMODE
    ? [colors.WHITE, colors.BLACK_100]
    : [colors.BLACK_100, colors.WHITE];
  // `chosenChip` and `chosenText` replace only the colours and must stand last in their style
  // arrays. `flexGrow` on the chips centres a few tags across the full width, while many can still
  // scroll. Stars are 44 wide and high around an icon of 22, which makes them easier to hit.
  return {
    block: { paddingBottom: 20 },
    line: {
      height: 1,
      marginHorizontal: GUTTER,
      backgroundColor: hairline(colors),
    },
    caption: { marginTop: 18, textAlign: 'center', ...textStyles.body, fontWeight: '600' },
    stars: { flexDirection: 'row', justifyContent: 'center', marginTop: 4 },
    star: { alignItems: 'center', justifyContent: 'center', width: 44, height: 44 },
    question: {
      marginTop: 8,
      marginHorizontal: GUTTER,
      textAlign: 'center',
      ...textStyles.detail,
      color: softInk(colors),
    },
    chips: {
      flexGrow: 1,
      justifyContent: 'center',
      gap: 8,
      paddingHorizontal: GUTTER,
      paddingTop: 12,
    },
    chip: {
      justifyContent: 'center',
      minHeight: 44,
      paddingHorizontal: 16,
      borderRadius: corners.round,
      backgroundColor: quiet,
    },
    chosenChip: { backgroundColor: loud },
    chipText: { ...textStyles.detail, color: quietText },
    chosenText: { color: loudText },
  };
});
