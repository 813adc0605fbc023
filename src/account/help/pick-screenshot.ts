import { pickImages, type PickedImage } from '@/profile-setup/gallery/pick-images';

export type PickedScreenshot = PickedImage;

/** Written anew and ready to upload; null when the member chose none. */
export async function pickScreenshot(): Promise<PickedScreenshot | null> {
  const [image] = await pickImages(1);
  return image ? { ...image, name: `screenshot-${Date.now()}.jpg` } : null;
}
