/*
 * Wraps the platform's web view in a padded container, with an indicator on top until the first
 * load ends and a retry message in place of a failed page. The container's `ref` lets the keyboard
 * hook measure how much of it is covered.
 */
import { type ReactNode, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { Colors } from '@/core/palette';
import { avoidsKeyboard, WebView } from '@/platform/webView';
import type { WebViewProps } from '@/platform/webView/types';
import { createStyles } from '../theme/createStyles';
import { LoadFailed } from './LoadStates';
import { SpinnerLayer } from './SpinnerLayer';
import { useBottomInset } from './useBottomInset';
import { useKeyboardOverlap } from './useKeyboardOverlap';

type WebPageProps = WebViewProps & {
  /** Shown until the page has first loaded. */
  indicator?: ReactNode;
};

/** An outside page as a screen. The page knows nothing of the keyboard and the system's bar, so it ends above them. */
export function WebPage({ indicator = <SpinnerLayer />, ...page }: WebPageProps) {
  const s = styles(Colors.colors);
  // Only ever goes from true to false, so later loads and retries don't bring the indicator back.
  const [isLoading, setIsLoading] = useState(true);
  const { ref, overlap } = useKeyboardOverlap();
  // The larger value counts, not the sum: an inset of 34 and an overlap of 300 give 300. A web
  // view that avoids the keyboard itself needs just the 34.
  const paddingBottom = Math.max(useBottomInset(), avoidsKeyboard ? 0 : overlap);
  return (
    <View ref={ref} style={[s.screen, { paddingBottom }]}>
      <WebView
        {...page}
        style={s.page}
        onLoadEnd={() => {
          // This handler replaces the caller's from `page`, so that one has to be called by hand.
          setIsLoading(false);
          page.onLoadEnd?.();
        }}
        renderFailure={(onRetry) => (
          <View style={s.failure}>
            <LoadFailed onRetry={onRetry} />
          </View>
        )}
      />
      {isLoading && indicator}
    </View>
  );
}

const styles = createStyles((colors) => ({
  screen: { flex: 1, backgroundColor: colors.BACKGROUND },
  page: { flex: 1 },
  failure: { ...StyleSheet.absoluteFill, backgroundColor: colors.BACKGROUND },
}));
