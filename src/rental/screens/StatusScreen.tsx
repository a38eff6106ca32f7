/*
 * Shows the rental requirements a rider still has to meet as a scrolling column of cards. The
 * requirements arrive as route params, `getRequirementsCards` groups them once when the screen
 * mounts, and each card then renders its title, its messages and, if it has one, a button that
 * navigates to the place where the requirement can be met. The cards sit in state without a
 * setter, so later changes in the store don't alter them until the screen is mounted again.
 */
import type { NativeStackNavigationOptions } from '@react-navigation/native-stack';
import { useState } from 'react';
import { ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { CREDIT_CARD } from '@/core/constants';
import { NavigationService, type ScreenProps } from '@/core/navigation';
import { Colors } from '@/core/palette';
import type { RentalRequirement } from '@/core/records/rental';
import { selectSignupFeePaymentSources } from '@/core/settings/selectors';
import { useStore } from '@/core/store/hooks';
import { isRtlSet } from '@/core/utils/direction';
import { isLicenseRejectedSelector } from '@/profile/store/verificationSelectors';
import { NavigationItem } from '@/ui/components/NavigationItem';
import { pageHeader } from '@/ui/components/pageHeader';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { Icon } from '@/ui/icons/Icon';
import { corners } from '@/ui/theme/corners';
import { createStyles } from '@/ui/theme/createStyles';
import { softInk, surface } from '@/ui/theme/ink';
import { GUTTER } from '@/ui/theme/pageStyles';
import { softShadow } from '@/ui/theme/shadows';
import { textStyles } from '@/ui/theme/textStyles';
import { getRequirementsCards, type RequirementsCard } from './requirements';

export function statusScreenNavigationOptions(): NativeStackNavigationOptions {
  return pageHeader({ title: 'Status.screenTitle', onBack: NavigationService.back });
}

declare module '@/core/navigation/params' {
  interface RouteParams {
    /**
     * The params may be left out altogether; the screen then works with an empty list and shows no
     * card.
     */
    Status: { requirements?: RentalRequirement[] } | undefined;
  }
}

/** The requirements that the rider doesn't meet yet, and where to meet them. */
export function StatusScreen({ route }: ScreenProps<'Status'>) {
  const s = styles(Colors.colors);
  // The bottom inset is added to 24 points of padding, so an inset of 34 gives 58 and the last
  // card can scroll clear of the system's bottom bar.
  const { bottom } = useSafeAreaInsets();
  const { getState } = useStore();
  // Fixed at the opening: a card must not vanish under the finger.
  const [cards] = useState(() =>
    getRequirementsCards(route.params?.requirements ?? [], {
      isLicenseRejected: isLicenseRejectedSelector(getState()),
      paysFeeByCard: selectSignupFeePaymentSources(getState()).includes(CREDIT_CARD),
    }),
  );
  return (
    <ScrollView style={s.screen} contentContainerStyle={[s.cards, { paddingBottom: bottom + 24 }]}>
      {cards.map((card, i) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: the list never changes
        <Card key={i} {...card} />
      ))}
    </ScrollView>
  );
}

/**
 * Title and button are both optional: a card for an unknown requirement has neither and shows just
 * its message. The button's arrow points left when a right-to-left direction is set.
 */
function Card({ title, messages, isAge, button }: RequirementsCard) {
  const colors = Colors.colors;
  const s = styles(colors);
  return (
    <View style={s.card}>
      {title ? (
        <Title accessibilityRole="header" style={s.title}>
          {title}
        </Title>
      ) : null}
      <Messages messages={messages} isAge={isAge} />
      {button && (
        <NavigationItem
          colors={colors}
          title={button.label}
          rightIcon={isRtlSet() ? 'left-arrow' : 'right-arrow'}
          onPress={() => NavigationService.navigate(button.route, button.params)}
          textStyles={s.buttonText}
          containerStyles={s.button}
        >
          {button.glyph && <Icon name={button.glyph} size={20} color={colors.PRIMARY} />}
        </NavigationItem>
      )}
    </View>
  );
}

/**
 * Picks one of three layouts. The count is tested first, so two age messages become a dotted list
 * like any others, and the split into sentences applies to a single age message only.
 */
function Messages({ messages, isAge }: Pick<RequirementsCard, 'messages' | 'isAge'>) {
  const s = styles(Colors.colors);
  // The default keeps `only` a string when the list is empty, so `split` below can't fail.
  const [only = ''] = messages;
  if (messages.length > 1) {
    return messages.map((message) => (
      <View key={message} style={s.line}>
        <View style={s.dot} />
        <Text style={[s.text, s.lineText]}>{message}</Text>
      </View>
    ));
  }
  if (!isAge) return <Text style={s.text}>{only}</Text>;
  // The split drops the separator: "You are 17. The minimum is 18." gives "You are 17" and "The
  // minimum is 18.", and the one at index 1 is bold. A text without ". " stays whole, with no bold
  // part.
  return only.split('. ').map((sentence, i) => (
    <Text key={sentence} style={[s.text, i === 1 && s.strong]}>
      {sentence}
    </Text>
  ));
}

/**
 * The text of a dotted line takes `flex: 1`, so a long message wraps beside its dot instead of
 * running past the card's edge.
 */
const styles = createStyles((colors) => ({
  screen: { flex: 1, backgroundColor: colors.BACKGROUND },
  cards: { gap: 16, padding: GUTTER },
  card: {
    gap: 8,
    padding: 16,
    borderRadius: corners.card,
    backgroundColor: surface(colors),
    ...(colors.COLORMODE ? {} : softShadow),
  },
  title: textStyles.body,
  text: {
    ...textStyles.detail,
    color: softInk(colors),
  },
  strong: { fontWeight: '700' },
  line: { flexDirection: 'row', gap: 10 },
  lineText: { flex: 1 },
  dot: {
    width: 5,
    height: 5,
    marginTop: 9,
    borderRadius: corners.round,
    backgroundColor: colors.PRIMARY,
  },
  button: { marginVertical: 0, marginTop: 4 },
  buttonText: { ...textStyles.body, fontWeight: '600' },
}));
