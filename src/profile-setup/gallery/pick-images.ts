import { ApiError } from '@/core/errors';
import { encodePhoto } from '@/platform/media/photo-encode';
import { pickPhotos, type PickedPhoto } from '@/platform/media/photo-picker';
import type { LocalFile } from '@/platform/storage/form-file';
import { pickFor } from '@/shell/pick-for';

const ENCODING = { maxSide: 1600, quality: 0.85 };

export type PickedImage = LocalFile & PickedPhoto;

let choosing = false;

/** The member's choice as it lies on the phone: not to be sent before toJpeg. */
export async function choosePhotos(limit: number, place: string): Promise<PickedPhoto[]> {
  // The picker takes a moment to cover the screen; a second tap meanwhile chooses nothing.
  if (limit <= 0 || choosing) return [];
  choosing = true;
  try {
    return await pickFor(place, () => pickPhotos(limit));
  } finally {
    choosing = false;
  }
}

/** Written anew without place, time and camera. */
export async function toJpeg(photo: Pick<PickedPhoto, 'uri'>): Promise<PickedImage> {
  try {
    return await encodePhoto(photo, ENCODING);
  } catch {
    // What the phone can't read, the service would refuse with the same words.
    throw new ApiError(415, { code: 'unsupported_media' });
  }
}

/** Ready to upload; null when the member chose none. */
export async function pickImage(place: string): Promise<PickedImage | null> {
  const [photo] = await choosePhotos(1, place);
  return photo ? toJpeg(photo) : null;
}
