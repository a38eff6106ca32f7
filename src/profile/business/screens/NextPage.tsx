import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { useBottomInset } from '@/ui/components/useBottomInset';
import { useKeyboardOverlap } from '@/ui/components/useKeyboardOverlap';
import { GUTTER } from '@/ui/theme/pageStyles';
import { profileStyles } from '../../components/profileStyles';

interface NextPageProps {
  children: ReactNode;
  disabled?: boolean;
  inProgress?: boolean;
  onNext?(): void;
}

/** One question, with "Next" at the bottom or right above the keyboard. */
export function NextPage({ children, onNext, ...button }: NextPageProps) {
  const s = profileStyles(Colors.colors);
  const { ref, overlap } = useKeyboardOverlap();
  const inset = useBottomInset();
  return (
    <View ref={ref} style={s.screen}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={[s.page, s.form]}>
        {children}
      </ScrollView>
      <View style={{ paddingHorizontal: GUTTER, paddingBottom: Math.max(overlap, inset) }}>
        <ButtonSubmit {...button} text={strings('BusinessAccount.next')} call={onNext} />
      </View>
    </View>
  );
}
