import { encodePhoto } from '@/platform/media/photo-encode';
import { pickPhotos, takeStill, type PickedPhoto } from '@/platform/media/photo-picker';
import { ask } from '@/shell/permissions/ask';
import { withResumeHold } from '@/shell/resume-holds';

const ENCODING = { maxSide: 1440, quality: 0.82 };

/** "denied": the library wouldn't open. */
type PhotoPick = { kind: 'photo'; photo: PickedPhoto } | { kind: 'none' | 'denied' | 'unreadable' };

async function prepared(picked: PickedPhoto | null | undefined): Promise<PhotoPick> {
  if (!picked) return { kind: 'none' };
  try {
    const { uri, width, height } = await encodePhoto(picked, ENCODING);
    return { kind: 'photo', photo: { uri, width, height } };
  } catch {
    return { kind: 'unreadable' };
  }
}

export async function takePhoto(): Promise<PhotoPick> {
  if ((await ask('camera', { explicit: true })) !== 'granted') return { kind: 'none' };
  return prepared(await withResumeHold('picker', takeStill).catch(() => null));
}

export const chooseFromGallery = (): Promise<PhotoPick> =>
  withResumeHold('picker', () => pickPhotos(1)).then(
    ([picked]) => prepared(picked),
    () => ({ kind: 'denied' }),
  );
