import { Asset } from 'expo-asset';

import type { BundledPictureProps } from '../types';

/** The browser's own element: the library's draws itself three times over, which a long list feels. */
export function BundledPicture({ source, size, onError }: BundledPictureProps) {
  const { uri } = Asset.fromModule(source);
  return <img src={uri} alt="" width={size} height={size} draggable={false} onError={onError} />;
}
