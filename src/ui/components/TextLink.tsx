import { use } from 'react';
import type { TextProps } from 'react-native';
import { IsInSight } from './InSight';
import { Text } from './Text';
import { useIsNew } from './useIsNew';

/** Words of a sentence that lead on. They take presses when a button would (`PressArea`). */
export function TextLink({ onPress, ...props }: TextProps) {
  const isNew = useIsNew('');
  const isReady = use(IsInSight) && !isNew;
  const press = { onPress: isReady ? onPress : undefined };
  return <Text accessibilityRole="link" aria-disabled={!isReady} {...props} {...press} />;
}
