import { encodePhoto } from '@/platform/media/photo-encode';
import { pickPhotos, takeStill, type PickedPhoto } from '@/platform/media/photo-picker';
import { ask } from '@/shell/permissions/ask';
import { pickFor } from '@/shell/pick-for';

const ENCODING = { maxSide: 1440, quality: 0.82 };

/** "denied": the library wouldn't open. */
export type PhotoPick = { kind: 'photo'; photo: PickedPhoto } | { kind: 'none' | 'denied' | 'unreadable' };

export async function prepared(picked: PickedPhoto | null | undefined): Promise<PhotoPick> {
  if (!picked) return { kind: 'none' };
  try {
    const { uri, width, height } = await encodePhoto(picked, ENCODING);
    return { kind: 'photo', photo: { uri, width, height } };
  } catch {
    return { kind: 'unreadable' };
  }
}

export async function takePhoto(place: string): Promise<PhotoPick> {
  if ((await ask('camera', { explicit: true })) !== 'granted') return { kind: 'none' };
  return prepared(await pickFor(place, takeStill).catch(() => null));
}

export const chooseFromGallery = (place: string): Promise<PhotoPick> =>
  pickFor(place, () => pickPhotos(1)).then(
    ([picked]) => prepared(picked),
    () => ({ kind: 'denied' }),
  );
