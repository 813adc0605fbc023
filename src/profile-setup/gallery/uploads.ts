import { ApiError, isRefusal, NetworkError } from '@/core/errors';
import type { Photo } from '@/core/wire/profile';
import type { PickedPhoto } from '@/platform/media/photo-picker';

import { profileApi } from '../profile-api';

import { newUpload, type Upload } from './gallery-items';
import { roomIn, withArrived, withoutUpload, withPlaceHeld, withUpload } from './gallery-state';
import type { OwnPhotos } from './own-photos';
import { choosePhotos, toJpeg } from './pick-images';

/** The place that new photos are picked for. */
export const GALLERY = 'gallery';

const isFor = (error: unknown, ...codes: string[]) => error instanceof ApiError && codes.includes(error.code);
const percent = (progress = -1) => Math.floor(progress * 100);

/** How photos come from the phone into the gallery. */
export function createUploads(own: OwnPhotos, report: (error: unknown) => void) {
  const { getState, setState } = own.store;
  const uploadOf = (id: string) => getState().uploads.find((upload) => upload.id === id);
  const change = (id: string, fields: Partial<Upload>) => setState((state) => withUpload(state, id, fields));

  const choose = (limit: number, place: string) =>
    choosePhotos(limit, place).catch((error) => {
      report(error);
      return [];
    });

  const add = async () => take(await choose(roomIn(getState()), GALLERY));

  async function take(chosen: PickedPhoto[]): Promise<void> {
    // Another pick may have taken the room meanwhile.
    const uploads = chosen.slice(0, roomIn(getState())).map(({ uri }) => newUpload(uri));
    if (uploads.length && !own.ended()) await sendAll(uploads);
  }

  async function replace(id: string): Promise<void> {
    const [photo] = await choose(1, `${GALLERY}.${id}`);
    const there = getState().photos.some((each) => each.id === id);
    if (photo && there && !own.ended()) await sendAll([newUpload(photo.uri, id)]);
  }

  /** One after another, in the order of picking. */
  async function sendAll(uploads: Upload[]): Promise<void> {
    setState((state) => ({ uploads: [...state.uploads, ...uploads] }));
    for (const { id } of uploads) await send(id);
    await own.settle();
  }

  async function send(id: string): Promise<void> {
    const upload = uploadOf(id);
    if (!upload || own.ended()) return;
    const sending = new AbortController();
    change(id, { sending });
    try {
      const photo = await post(upload, sending.signal);
      own.serviceChanged((state) => withArrived(state, upload, photo));
      if (upload.replaces) await own.finishReplacing(upload.replaces);
    } catch (error) {
      if (!sending.signal.aborted) await fail(id, error);
    }
  }

  async function post({ id, local, replaces, place }: Upload, signal: AbortSignal): Promise<Photo> {
    const image = await toJpeg({ uri: local });
    // Encoding takes a while: the next member must not get this photo.
    if (own.ended()) throw new NetworkError('offline');
    // Each change draws the screen anew, so a percent makes only one.
    const onProgress = (progress: number) => {
      if (percent(progress) !== percent(uploadOf(id)?.progress)) change(id, { progress });
    };
    const request = () => profileApi.uploadPhoto(image, { signal, onProgress });
    return request().catch(async (error) => {
      if (!replaces || place !== undefined || !isFor(error, 'photo_limit')) throw error;
      // A full set takes no seventh photo, not even for a moment.
      await profileApi.deletePhoto(replaces);
      own.serviceChanged((state) => withPlaceHeld(state, id, replaces));
      return request();
    });
  }

  async function fail(id: string, error: unknown): Promise<void> {
    if (!isRefusal(error) && uploadOf(id)?.progress === 1) {
      change(id, { unanswered: true });
      await own.settle();
      if (!uploadOf(id)) return;
    }
    // A retry would find the same file.
    if (isFor(error, 'unsupported_media', 'photo_too_large')) cancel(id);
    else change(id, { status: 'failed', progress: undefined, sending: undefined });
    report(error);
  }

  async function retry(id: string): Promise<void> {
    const upload = uploadOf(id);
    if (upload?.status !== 'failed') return;
    change(id, { status: 'uploading' });
    if (upload.unanswered) await own.settle();
    change(id, { unanswered: false });
    await send(id);
    await own.settle();
  }

  function cancel(id: string): void {
    uploadOf(id)?.sending?.abort();
    setState((state) => withoutUpload(state, id));
  }

  return { add, take, replace, retry, cancel };
}
