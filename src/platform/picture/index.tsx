import { Image } from 'expo-image';
import type { PictureProps } from './types';

export function Picture({ uri, fit, onError, ...props }: PictureProps) {
  return (
    <Image
      {...props}
      source={{ uri }}
      // A row that is used again must not show the picture of the one before.
      recyclingKey={uri}
      contentFit={fit}
      cachePolicy="memory-disk"
      accessible={Boolean(props.accessibilityLabel)}
      onError={() => onError?.()}
    />
  );
}
