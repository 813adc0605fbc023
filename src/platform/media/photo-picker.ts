import { Directory, File, Paths } from 'expo-file-system';
import type { ImagePickerAsset, ImagePickerResult } from 'expo-image-picker';

import { onAppPhase } from '../lifecycle';
import type { PickedPhoto } from '../types';

export type { PickedPhoto };

const photoOf = ({ uri, width, height }: ImagePickerAsset): PickedPhoto => ({ uri, width, height });

/**
 * Where Android has made the screen anew under an open picker, the library takes that for still open: it answers the
 * next call with "cancelled", without having shown anything, and only that one.
 */
async function shown(launch: () => Promise<ImagePickerResult>): Promise<ImagePickerResult> {
  let left = false;
  const unwatch = onAppPhase((phase) => void (left ||= phase === 'background'));
  try {
    const result = await launch();
    return result.canceled && !left ? await launch() : result;
  } finally {
    unwatch();
  }
}

/** At most limit photos from the phone's library, in the order of picking; [] = cancelled. */
export async function pickPhotos(limit: number): Promise<PickedPhoto[]> {
  const { launchImageLibraryAsync } = await import('expo-image-picker');
  const { assets } = await shown(() =>
    launchImageLibraryAsync({
      mediaTypes: 'images',
      allowsMultipleSelection: limit > 1,
      selectionLimit: limit,
      orderedSelection: true,
      quality: 1,
      exif: false,
    }),
  );
  // Older pickers let the member choose more than was asked for.
  return (assets ?? []).slice(0, limit).map(photoOf);
}

/** One picture by the phone's own camera app; null = cancelled. */
export async function takeStill(): Promise<PickedPhoto | null> {
  const { launchCameraAsync } = await import('expo-image-picker');
  const { assets } = await shown(() => launchCameraAsync({ mediaTypes: 'images', quality: 1, exif: false }));
  return assets?.[0] ? photoOf(assets[0]) : null;
}

/** What was picked or taken since then, if the system had ended the app meanwhile; given once. */
export async function lostPhotos(since: number): Promise<PickedPhoto[]> {
  const { getPendingResultAsync } = await import('expo-image-picker');
  const result = await getPendingResultAsync();
  if (result && 'assets' in result) return (result.assets ?? []).map(photoOf);
  // The library forgets its camera when the whole app ends. What that has taken still lies in its folder.
  const taken = new Directory(Paths.cache, 'ImagePicker')
    .list()
    .filter((file) => file instanceof File && file.size > 0 && (file.modificationTime ?? 0) >= since);
  return taken.slice(0, 1).map(({ uri }) => ({ uri, width: 0, height: 0 }));
}
