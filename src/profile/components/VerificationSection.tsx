import { View } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { NavigationItem } from '@/ui/components/NavigationItem';
import { Text } from '@/ui/components/Text';
import { Title } from '@/ui/components/Title';
import { forwardChevron } from '@/ui/icons/arrows';
import { Icon } from '@/ui/icons/Icon';
import { profileStyles } from './profileStyles';

/** "waiting": another document is being sent. "sent": it can still be replaced. */
export type SectionState = 'open' | 'waiting' | 'sending' | 'sent' | 'processing' | 'done';

const MARKS: Partial<Record<SectionState, string>> = {
  sent: 'check',
  processing: 'clock',
  done: 'check',
};

/** The states in which the row is not disabled. While its document is being sent, it shows as busy. */
const PRESSED: SectionState[] = ['open', 'sending', 'sent'];

interface VerificationSectionProps {
  /** Keys of texts. */
  headline: string;
  paragraph: string;
  title: string;
  icon: string;
  state: SectionState;
  onPress(): void;
}

/** One document or check. */
export function VerificationSection({ icon, state, onPress, ...texts }: VerificationSectionProps) {
  const colors = Colors.colors;
  const s = profileStyles(colors);
  return (
    <View style={s.stack}>
      <Title accessibilityRole="header" style={s.headline}>
        {strings(texts.headline)}
      </Title>
      <Text style={s.paragraph}>{strings(texts.paragraph)}</Text>
      <View style={[s.card, { marginTop: 4 }]}>
        <NavigationItem
          colors={colors}
          title={strings(texts.title)}
          rightIcon={MARKS[state] ?? forwardChevron()}
          disabled={!PRESSED.includes(state)}
          inProgress={state === 'sending'}
          onPress={onPress}
        >
          <Icon name={icon} size={24} color={colors.PRIMARY} />
        </NavigationItem>
      </View>
    </View>
  );
}
