import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/palette';
import { SpinnerLayer } from '@/ui/components/SpinnerLayer';
import { ink } from '@/ui/theme/ink';

interface ReloadingProps {
  isLoading: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * A spinner in its content's place. Polls bring it up at any time, so the content is only hidden: it
 * stays scrolled as it was, and its sheets stay open.
 */
export function Reloading({ isLoading, style, children }: ReloadingProps) {
  return (
    <View style={style}>
      <View aria-hidden={isLoading} style={[style, isLoading && hidden]}>
        {children}
      </View>
      {isLoading && <SpinnerLayer color={ink(Colors.colors)} />}
    </View>
  );
}

const hidden = { opacity: 0, pointerEvents: 'none' } as const;
