/*
 * Lays a titled question over the whole screen, with Yes and No at the bottom. The children scroll
 * in the space that the title, the condition and the buttons leave, so the buttons stay in view
 * however long the text is. The dialog holds no state: whoever renders it must take it away again
 * in `onPressOk` and `onPressNo`.
 */
import type { ReactNode } from 'react';
import { useEffect } from 'react';
import { Keyboard, ScrollView, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { width } from '@/core/config';
import { Colors } from '@/core/palette';
import { strings } from '@/core/texts/strings';
import { ButtonPair } from '@/ui/components/ButtonPair';
import { Overlay } from '@/ui/components/Overlay';
import { Title } from '@/ui/components/Title';
import { useDismissKeys } from '@/ui/components/useDismissKeys';
import { createStyles } from '@/ui/theme/createStyles';
import { FORM_GUTTER } from '@/ui/theme/pageStyles';
import { textStyles } from '@/ui/theme/textStyles';

interface ModalDialogProps {
  title: string;
  children: ReactNode;
  /** Stands above the buttons. */
  condition?: ReactNode;
  /**
   * Holds back Yes alone, so the rider can still get out with No.
   */
  isYesDisabled?: boolean;
  onPressOk: () => void;
  onPressNo: () => void;
}

/** A question that fills the screen and is closed by its buttons only. */
export function ModalDialog({
  title,
  children,
  condition,
  isYesDisabled = false,
  onPressOk,
  onPressNo,
}: ModalDialogProps) {
  const colors = Colors.colors;
  const s = styles(colors);
  const { bottom } = useSafeAreaInsets();
  // No handlers are passed, so neither the back key nor Escape is tied to an answer, unlike in
  // ModeInfoDialog.
  const ref = useDismissKeys(true, {});

  // A keyboard left over from the page below would cover the buttons, so it is sent away whenever
  // it appears. For the same reason the children can't hold a field that needs the on-screen
  // keyboard. Removing the listener on unmount gives other pages their keyboard back.
  useEffect(() => {
    const listener = Keyboard.addListener('keyboardDidShow', () => Keyboard.dismiss());
    return () => listener.remove();
  }, []);

  return (
    <Overlay isModal>
      <View ref={ref} style={[s.card, { paddingBottom: bottom + 10 }]}>
        <Title accessibilityRole="header" style={s.title}>
          {title}
        </Title>
        <ScrollView style={s.body}>{children}</ScrollView>
        {condition}
        <ButtonPair
          secondary={{ guarded: true, text: strings('Modal.no'), call: onPressNo }}
          main={{
            guarded: true,
            text: strings('Modal.yes'),
            call: onPressOk,
            disabled: isYesDisabled,
          }}
          style={s.buttons}
        />
      </View>
    </Overlay>
  );
}

const styles = createStyles((colors) => ({
  card: {
    flex: 1,
    paddingTop: 90,
    paddingHorizontal: FORM_GUTTER,
    backgroundColor: colors.BACKGROUND,
  },
  title: {
    // Long words have to fit on small phones.
    ...(width < 360 ? textStyles.title : textStyles.hero),
  },
  body: { flex: 1, marginTop: 24 },
  buttons: { marginTop: 16, marginBottom: 15 },
}));
