import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { Colors } from '@/core/palette';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { useKeyboardOverlap } from '@/ui/components/useKeyboardOverlap';
import { createStyles } from '@/ui/theme/createStyles';
import { FORM_GUTTER } from '@/ui/theme/pageStyles';

interface FormPageProps {
  children: ReactNode;
  /** A `StatusBar`, which keeps above keyboard and system bar by itself. */
  foot?: ReactNode;
}

/** A form that scrolls in whatever room the keyboard leaves, and takes taps while that is open. */
export function FormPage({ children, foot }: FormPageProps) {
  const s = styles(Colors.colors);
  const { ref, overlap } = useKeyboardOverlap();
  const bottomInset = useBottomInset();
  return (
    <View ref={ref} style={[s.screen, !foot && { paddingBottom: bottomInset }]}>
      <ScrollView
        keyboardShouldPersistTaps="handled"
        style={{ marginBottom: Math.max(0, overlap - bottomInset) }}
        contentContainerStyle={s.inset}
      >
        {children}
      </ScrollView>
      <View style={s.inset}>{foot}</View>
    </View>
  );
}

const styles = createStyles((colors) => ({
  screen: { flex: 1, backgroundColor: colors.BACKGROUND },
  inset: { paddingHorizontal: FORM_GUTTER },
}));
