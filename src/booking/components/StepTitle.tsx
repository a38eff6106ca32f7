import { StyleSheet } from 'react-native';
import { width } from '@/core/config';
import { Title } from '@/ui/components/Title';

/** For a step whose title may need two lines. */
export const StepTitle = ({ text }: { text?: string }) => (
  <Title accessibilityRole="header" numberOfLines={2} style={s.title}>
    {text}
  </Title>
);

const HEADER_BUTTON = 64;

const s = StyleSheet.create({
  // A phone's own header does not tell its title how much room there is.
  title: { maxWidth: width - 2 * HEADER_BUTTON, textAlign: 'center' },
});
