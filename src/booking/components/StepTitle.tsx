import { StyleSheet } from 'react-native';
import { width } from '@/core/config';
import { Title } from '@/ui/components/Title';

/** A title that may take two lines. */
export const StepTitle = ({ text }: { text?: string }) => (
  <Title accessibilityRole="header" numberOfLines={2} style={s.title}>
    {text}
  </Title>
);

const HEADER_BUTTON = 64;

const s = StyleSheet.create({
  // The native header doesn't limit the width of its title.
  title: { maxWidth: width - 2 * HEADER_BUTTON, textAlign: 'center' },
});
