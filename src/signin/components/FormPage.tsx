import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { Colors } from '@/core/palette';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { useKeyboardOverlap } from '@/ui/components/useKeyboardOverlap';
import { FORM_GUTTER, pageStyles } from '@/ui/theme/pageStyles';

interface FormPageProps {
  children: ReactNode;
  /** A `StatusBar`, which keeps above keyboard and system bar by itself. */
  foot?: ReactNode;
  gutter?: number;
}

/** A form that scrolls above the keyboard, and takes taps while that is open. */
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
