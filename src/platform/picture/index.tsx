import { Image } from 'expo-image';
import type { PictureProps } from './types';

export function Picture({ uri, fit, onError, ...props }: PictureProps) {
  return (
    <Image
      {...props}
      source={{ uri }}
      // Otherwise a row that a list reuses would show the previous row's picture at first.
      recyclingKey={uri}
      contentFit={fit}
      cachePolicy="memory-disk"
      accessible={Boolean(props.accessibilityLabel)}
      onError={() => onError?.()}
    />
  );
}
