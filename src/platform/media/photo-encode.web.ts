import type { LocalFile, PickedPhoto } from '../types';

/**
 * A new JPEG, at most maxSide pixels on its longer side and never enlarged. Always written anew,
 * so that place, time and camera stay with the member.
 */
export async function encodePhoto(
  photo: Pick<PickedPhoto, 'uri'>,
  { maxSide, quality }: { maxSide: number; quality: number },
): Promise<LocalFile & PickedPhoto> {
  const image = await createImageBitmap(await (await fetch(photo.uri)).blob());
  const scale = Math.min(1, maxSide / Math.max(image.width, image.height));
  const canvas = document.createElement('canvas');
  canvas.width = Math.round(image.width * scale);
  canvas.height = Math.round(image.height * scale);
  canvas.getContext('2d')?.drawImage(image, 0, 0, canvas.width, canvas.height);
  image.close();
  const blob = await new Promise<Blob | null>((done) => canvas.toBlob(done, 'image/jpeg', quality));
  if (!blob) throw new Error('The photo could not be written');
  return {
    uri: URL.createObjectURL(blob),
    width: canvas.width,
    height: canvas.height,
    name: `photo-${Date.now()}.jpg`,
    type: 'image/jpeg',
  };
}
