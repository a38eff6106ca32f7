import { View } from 'react-native';
import { Picture } from '@/platform/picture';
import type { PictureProps } from '@/platform/picture/types';

type CachedImageProps = Partial<Omit<PictureProps, 'uri'>> & { uri?: string };

/** A picture from the backend, cached on the device. Without an address its place stays empty. */
export function CachedImage({
  uri,
  fit = 'contain',
  priority = 'high',
  ...props
}: CachedImageProps) {
  // Backends may send a picture's number instead.
  if (!uri || typeof uri !== 'string') return <View style={props.style} />;
  return <Picture {...props} uri={uri} fit={fit} priority={priority} />;
}
