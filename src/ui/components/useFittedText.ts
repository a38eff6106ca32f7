import type { ComponentRef, Ref } from 'react';
import type { Text, TextProps } from 'react-native';

/** Phones follow `adjustsFontSizeToFit` by themselves. */
export const useFittedText = (_props: TextProps): Ref<ComponentRef<typeof Text>> | undefined =>
  undefined;
