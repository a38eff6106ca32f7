import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { Colors } from '@/core/palette';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { useKeyboardOverlap } from '@/ui/components/useKeyboardOverlap';
import { FORM_GUTTER, pageStyles } from '@/ui/theme/pageStyles';

interface FormPageProps {
  children: ReactNode;
  /** A `StatusBar`, which stays above the keyboard and the system's bar by itself. */
  foot?: ReactNode;
  gutter?: number;
}

/** A form that scrolls above the keyboard. Its buttons react at the first tap, even while the keyboard is open. */
export function FormPage({ children, foot, gutter = FORM_GUTTER }: FormPageProps) {
  const inset = { paddingHorizontal: gutter };
  const { ref, overlap } = useKeyboardOverlap();
  const bottomInset = useBottomInset();
  return (
    <View
      ref={ref}
      style={[pageStyles(Colors.colors).screen, !foot && { paddingBottom: bottomInset }]}
    >
      <ScrollView
        keyboardShouldPersistTaps="handled"
        style={{ marginBottom: Math.max(0, overlap - bottomInset) }}
        contentContainerStyle={inset}
      >
        {children}
      </ScrollView>
      <View style={inset}>{foot}</View>
    </View>
  );
}
