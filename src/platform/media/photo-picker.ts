import type { PickedPhoto } from '../types';

export type { PickedPhoto };

/** At most limit photos from the phone's library, in the order of picking; [] = cancelled. */
export async function pickPhotos(limit: number): Promise<PickedPhoto[]> {
  const { launchImageLibraryAsync } = await import('expo-image-picker');
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: 'images',
    allowsMultipleSelection: limit > 1,
    selectionLimit: limit,
    orderedSelection: true,
    quality: 1,
    exif: false,
  });
  // Older pickers let the member choose more than was asked for.
  return (assets ?? []).slice(0, limit).map(({ uri, width, height }) => ({ uri, width, height }));
}

/** One picture by the phone's own camera app; null = cancelled. */
export async function takeStill(): Promise<PickedPhoto | null> {
  const { launchCameraAsync } = await import('expo-image-picker');
  const { assets } = await launchCameraAsync({ mediaTypes: 'images', quality: 1, exif: false });
  const taken = assets?.[0];
  return taken ? { uri: taken.uri, width: taken.width, height: taken.height } : null;
}
