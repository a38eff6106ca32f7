/*
 * Draws the picture with React Native's `Image`, where `fit` becomes `resizeMode`. `priority` is
 * not read, so it has no effect here.
 */
import { Image } from 'react-native';
import type { PictureProps } from './types';

/** Browsers cache pictures by themselves. */
export function Picture({ uri, style, fit, accessibilityLabel, onLoad, onError }: PictureProps) {
  return (
    <Image
      source={{ uri }}
      style={style}
      resizeMode={fit}
      accessibilityLabel={accessibilityLabel}
      onLoad={onLoad}
      onError={onError}
    />
  );
}
