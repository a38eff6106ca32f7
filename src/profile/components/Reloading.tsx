import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Colors } from '@/core/palette';
import { Spinner } from '@/ui/components/Spinner';
import { ink } from '@/ui/theme/ink';
import { profileStyles } from './profileStyles';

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
  const colors = Colors.colors;
  return (
    <View style={style}>
      <View aria-hidden={isLoading} style={[style, isLoading && hidden]}>
        {children}
      </View>
      {isLoading && (
        <View style={[StyleSheet.absoluteFill, profileStyles(colors).middle]}>
          <Spinner size={36} color={ink(colors)} />
        </View>
      )}
    </View>
  );
}

const hidden = { opacity: 0, pointerEvents: 'none' } as const;
