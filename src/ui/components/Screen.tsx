/*
 * Wraps a simple screen's content in optional padding, safe area and scrolling, and writes the
 * title and header controls into the navigator's options. The padding lies innermost and the
 * scroll view outermost, so padding and safe area insets scroll along with the content.
 */
import { type ReactElement, type ReactNode, useLayoutEffect } from 'react';
import { ScrollView, View } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { useNavigation } from '@/core/navigation';
import { Colors } from '@/core/palette';
import { createStyles } from '../theme/createStyles';
import { HeaderBackButton } from './HeaderButtons';
import { pageHeader } from './pageHeader';

interface ScreenShellProps {
  children?: ReactNode;
  /** Insets the content on every side. */
  padder?: boolean;
  scrolling?: boolean;
  safeArea?: boolean;
  /** A text is cut to one line. */
  title?: string | ReactElement;
  headerLeft?: 'back' | ReactNode;
  headerRight?: ReactNode;
}

/** The shell of simple screens. It sets its header itself. */
export function Screen({
  children,
  padder,
  scrolling,
  safeArea,
  title,
  headerLeft,
  headerRight,
}: ScreenShellProps) {
  const navigation = useNavigation();
  const s = styles(Colors.colors);

  // Has no dependency list, so the header follows the props after each render, and as a layout
  // effect it does so before painting. The two header slots come after the spread and so win over
  // those of `pageHeader`.
  useLayoutEffect(() => {
    navigation.setOptions({
      ...pageHeader({ heading: title }),
      headerLeft: () =>
        headerLeft === 'back' ? (
          <HeaderBackButton onPress={() => navigation.goBack()} />
        ) : (
          headerLeft
        ),
      headerRight: () => headerRight,
    });
  });

  let content = padder ? <View style={s.padder}>{children}</View> : children;
  // The top edge gets no inset. Only without a ScrollView must this view fill the screen; inside
  // one, the content sets the height.
  if (safeArea) {
    content = (
      <SafeAreaView edges={['left', 'right', 'bottom']} style={!scrolling && s.fill}>
        {content}
      </SafeAreaView>
    );
  }
  return <View style={s.screen}>{scrolling ? <ScrollView>{content}</ScrollView> : content}</View>;
}

const styles = createStyles((colors) => ({
  screen: { flex: 1, backgroundColor: colors.COLORMODE ? colors.BLACK : colors.WHITE },
  fill: { flex: 1 },
  padder: { padding: 18 },
}));
