import type { ImageManipulatorContext } from 'expo-image-manipulator';

import type { LocalFile, PickedPhoto } from '../types';

// The library's types for a browser, which also see this file, lack the call.
type Manipulator = { manipulate: (uri: string) => ImageManipulatorContext };

/**
 * A new JPEG, at most maxSide pixels on its longer side and never enlarged. Always written anew,
 * so that place, time and camera stay on the phone.
 */
export async function encodePhoto(
  photo: Pick<PickedPhoto, 'uri'>,
  { maxSide, quality }: { maxSide: number; quality: number },
): Promise<LocalFile & PickedPhoto> {
  const { ImageManipulator, SaveFormat } = await import('expo-image-manipulator');
  const work = (ImageManipulator as unknown as Manipulator).manipulate(photo.uri);
  let image = await work.renderAsync();
  try {
    // Measured here, turned upright: what a picker reports may be the raw sides, or missing.
    if (Math.max(image.width, image.height) > maxSide) {
      work.resize(image.width >= image.height ? { width: maxSide } : { height: maxSide });
      image.release();
      image = await work.renderAsync();
    }
    const { uri, width, height } = await image.saveAsync({
      format: SaveFormat.JPEG,
      compress: quality,
    });
    return { uri, width, height, name: `photo-${Date.now()}.jpg`, type: 'image/jpeg' };
  } finally {
    image.release();
    work.release();
  }
}
