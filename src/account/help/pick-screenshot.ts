import type { PickedPhoto } from '@/platform/media/photo-picker';
import type { LocalFile } from '@/platform/storage/form-file';
import { choosePhotos, toJpeg } from '@/profile-setup/gallery/pick-images';

/** Written anew and ready to upload; null when the member chose none. */
export async function screenshotOf([photo]: PickedPhoto[]): Promise<LocalFile | null> {
  return photo ? { ...(await toJpeg(photo)), name: `screenshot-${Date.now()}.jpg` } : null;
}

export const pickScreenshot = (place: string) => choosePhotos(1, place).then(screenshotOf);
