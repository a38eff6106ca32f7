/*
 * Lays out a scrolling page over a footer with one button, and moves the footer by the part of the
 * page that the keyboard covers.
 */
import type { ReactNode } from 'react';
import { ScrollView, View } from 'react-native';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { ButtonSubmit } from '@/ui/components/ButtonSubmit';
import { Footer } from '@/ui/components/Footer';
import { useKeyboardOverlap } from '@/ui/components/useKeyboardOverlap';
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
  // With "handled", a tap on a control in the page works while the keyboard is open; by default
  // the first tap would just close the keyboard.
  return (
    <View ref={ref} style={s.screen}>
      <ScrollView keyboardShouldPersistTaps="handled" contentContainerStyle={[s.page, s.form]}>
        {children}
      </ScrollView>
      <Footer keyboard={overlap}>
        <ButtonSubmit {...button} text={strings('BusinessAccount.next')} call={onNext} />
      </Footer>
    </View>
  );
}
