import type { PickedPhoto } from '@/platform/media/photo-picker';
import { choosePhotos, toJpeg, type PickedImage } from '@/profile-setup/gallery/pick-images';

export type PickedScreenshot = PickedImage;

/** Written anew and ready to upload; null when the member chose none. */
export async function screenshotOf([photo]: PickedPhoto[]): Promise<PickedScreenshot | null> {
  return photo ? { ...(await toJpeg(photo)), name: `screenshot-${Date.now()}.jpg` } : null;
}

export const pickScreenshot = (place: string) => choosePhotos(1, place).then(screenshotOf);
