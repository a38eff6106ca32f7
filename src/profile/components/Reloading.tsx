import { type ReactNode, useEffect, useState } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/palette';
import { SpinnerLayer } from '@/ui/components/SpinnerLayer';
import { ink } from '@/ui/theme/ink';

/** In milliseconds. Most answers come sooner, so that the content doesn't disappear just for a moment. */
const PATIENCE = 400;

function useIsSlow(isLoading: boolean) {
  const [isSlow, setIsSlow] = useState(false);
  useEffect(() => {
    if (!isLoading) return;
    const timer = setTimeout(setIsSlow, PATIENCE, true);
    return () => {
      clearTimeout(timer);
      setIsSlow(false);
    };
  }, [isLoading]);
  return isSlow && isLoading;
}

interface ReloadingProps {
  isLoading: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * Shows a spinner instead of its content during a load. The content is hidden, not removed: it keeps its scroll
 * position and its open sheets.
 */
export function Reloading({ isLoading, style, children }: ReloadingProps) {
  const isSlow = useIsSlow(isLoading);
  return (
    <View style={style}>
      <View
        aria-hidden={isSlow}
        style={[style, isLoading && { pointerEvents: 'none' }, isSlow && { opacity: 0 }]}
      >
        {children}
      </View>
      {isSlow && <SpinnerLayer color={ink(Colors.colors)} />}
    </View>
  );
}
