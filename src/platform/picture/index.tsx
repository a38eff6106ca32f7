import { Image } from 'expo-image';
import type { PictureProps } from './types';

export function Picture({ uri, fit, onError, ...props }: PictureProps) {
  return (
    <Image
      {...props}
      source={{ uri }}
      // A reused row must not show the last row's picture.
      recyclingKey={uri}
      contentFit={fit}
      cachePolicy="memory-disk"
      accessible={Boolean(props.accessibilityLabel)}
      onError={() => onError?.()}
    />
  );
}
