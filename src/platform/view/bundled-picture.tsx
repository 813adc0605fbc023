import { Image } from 'expo-image';

import type { BundledPictureProps } from '../types';

/** A small square picture that ships with the app. It says nothing to a screen reader. */
export function BundledPicture({ source, size, onError }: BundledPictureProps) {
  return (
    <Image
      source={source}
      alt=""
      accessible={false}
      onError={onError}
      style={{ width: size, height: size }}
    />
  );
}
