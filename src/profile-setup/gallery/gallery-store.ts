import { createStore } from 'zustand';

import { ApiError, isRefusal, NetworkError } from '@/core/errors';
import { sessionNumber } from '@/core/session';
import type { Photo } from '@/core/wire/profile';
import type { PickedPhoto } from '@/platform/media/photo-picker';

import { movedTo } from '../lists';
import { byPosition, profileApi, refreshMe } from '../profile-api';

import { isLocal, isUploading, newUpload, type Upload } from './gallery-items';
import {
  arrivedUnanswered,
  idsOf,
  inOrder,
  placeAt,
  roomIn,
  withArrived,
  withList,
  withoutPhoto,
  withoutUpload,
  withPlaceHeld,
  withUpload,
  type GalleryState,
} from './gallery-state';
import { choosePhotos, toJpeg } from './pick-images';

/** The place that new photos are picked for. */
export const GALLERY = 'gallery';

const ignore = () => {};
const percent = (progress = -1) => Math.floor(progress * 100);
const isFor = (error: unknown, ...codes: string[]) => error instanceof ApiError && codes.includes(error.code);

export type Gallery = ReturnType<typeof createGallery>;

/** The member's own photos, with all that is being added, moved and replaced. */
export function createGallery(first: Photo[]) {
  const session = sessionNumber();
  const store = createStore<GalleryState>(() =>
    withList({ photos: [], order: null, uploads: [] }, byPosition(first)),
  );
  const { getState, setState } = store;
  let screens = 0;
  let tell: (error: unknown) => void = ignore;

  const ended = () => session !== sessionNumber();
  const report = (error: unknown) => {
    if (!ended()) tell(error);
  };
  const uploadOf = (id: string) => getState().uploads.find((upload) => upload.id === id);
  const change = (id: string, fields: Partial<Upload>) => setState((state) => withUpload(state, id, fields));

  /* Adding and replacing */

  const choose = (limit: number, place: string) =>
    choosePhotos(limit, place).catch((error) => {
      report(error);
      return [];
    });

  const add = async () => take(await choose(roomIn(getState()), GALLERY));

  async function take(chosen: PickedPhoto[]): Promise<void> {
    // Another pick may have taken the room meanwhile.
    const uploads = chosen.slice(0, roomIn(getState())).map(({ uri }) => newUpload(uri));
    if (uploads.length && !ended()) await sendAll(uploads);
  }

  async function replace(id: string): Promise<void> {
    const [photo] = await choose(1, `${GALLERY}.${id}`);
    const there = getState().photos.some((each) => each.id === id);
    if (photo && there && !ended()) await sendAll([newUpload(photo.uri, id)]);
  }

  async function retry(id: string): Promise<void> {
    const upload = uploadOf(id);
    if (upload?.status !== 'failed') return;
    change(id, { status: 'uploading' });
    if (upload.unanswered) await reload().catch(ignore);
    change(id, { unanswered: false });
    await send(id);
    await settle();
  }

  function cancel(id: string): void {
    uploadOf(id)?.sending?.abort();
    setState((state) => withoutUpload(state, id));
  }

  /* Sending */

  /** One after another, in the order of picking. */
  async function sendAll(uploads: Upload[]): Promise<void> {
    setState((state) => ({ uploads: [...state.uploads, ...uploads] }));
    for (const { id } of uploads) await send(id);
    await settle();
  }

  async function send(id: string): Promise<void> {
    const upload = uploadOf(id);
    if (!upload || ended()) return;
    const sending = new AbortController();
    change(id, { sending });
    try {
      const photo = await post(upload, sending.signal);
      serviceChanged((state) => withArrived(state, upload, photo));
      if (upload.replaces) await finishReplacing(upload.replaces);
    } catch (error) {
      if (!sending.signal.aborted) await fail(id, error);
    }
  }

  async function post({ id, local, replaces, place }: Upload, signal: AbortSignal): Promise<Photo> {
    const image = await toJpeg({ uri: local });
    // Encoding takes a while: the next member must not get this photo.
    if (ended()) throw new NetworkError('offline');
    // Each change draws the screen anew, so a percent makes only one.
    const onProgress = (progress: number) => {
      if (percent(progress) !== percent(uploadOf(id)?.progress)) change(id, { progress });
    };
    const request = () => profileApi.uploadPhoto(image, { signal, onProgress });
    return request().catch(async (error) => {
      if (!replaces || place !== undefined || !isFor(error, 'photo_limit')) throw error;
      // A full set takes no seventh photo, not even for a moment.
      await profileApi.deletePhoto(replaces);
      serviceChanged((state) => withPlaceHeld(state, id, replaces));
      return request();
    });
  }

  async function fail(id: string, error: unknown): Promise<void> {
    if (!isRefusal(error) && uploadOf(id)?.progress === 1) {
      change(id, { unanswered: true });
      await reload().catch(ignore);
      if (!uploadOf(id)) return;
    }
    // A retry would find the same file.
    if (isFor(error, 'unsupported_media', 'photo_too_large')) cancel(id);
    else change(id, { status: 'failed', progress: undefined, sending: undefined });
    report(error);
  }

  /** The new photo is there already: what fails here only leaves the old one, or another order. */
  async function finishReplacing(old: string): Promise<void> {
    await profileApi.deletePhoto(old).catch(ignore);
    await profileApi.reorderPhotos(idsOf(getState().photos)).catch(ignore);
    serviceChanged();
  }

  /* Deleting and moving */

  /** Photos that are being deleted. */
  const leaving = new Set<string>();

  /** Nothing would be left without it. */
  const isLast = (id: string): boolean =>
    getState().photos.every((photo) => photo.id === id || leaving.has(photo.id));

  async function remove(id: string): Promise<boolean> {
    if (isLocal(id)) {
      cancel(id);
      return true;
    }
    leaving.add(id);
    try {
      await profileApi.deletePhoto(id);
      serviceChanged((state) => withoutPhoto(state, id));
      return true;
    } catch (error) {
      report(error);
      return false;
    } finally {
      leaving.delete(id);
      void settle();
    }
  }

  function move(id: string, slot: number): void {
    const { photos, order } = getState();
    const now = idsOf(inOrder(photos, order));
    const wanted = movedTo(now, id, placeAt(getState(), id, slot));
    if (wanted.some((each, place) => each !== now[place])) void reorder(wanted);
  }

  let saving: Promise<void> = Promise.resolve();

  function reorder(ids: string[]): Promise<void> {
    const order = ids.filter((id) => !isLocal(id));
    setState({ order });
    saving = saving.then(() => saveOrder(order));
    return saving;
  }

  async function saveOrder(order: string[]): Promise<void> {
    // A later order waits, and it is the one that counts.
    if (getState().order !== order) return;
    const request = () => profileApi.reorderPhotos(idsOf(inOrder(getState().photos, order)));
    try {
      await request().catch(async (error) => {
        if (!isFor(error, 'photo_set_mismatch')) throw error;
        await reload();
        await request();
      });
      serviceChanged(({ photos }) => ({ photos: inOrder(photos, order) }));
      void refreshMe();
    } catch (error) {
      report(error);
    }
    if (getState().order === order) setState({ order: null });
  }

  /* Reading what the service has */

  /** Counts what changed its set or order: a list read before doesn't know of it. */
  let changes = 0;

  function serviceChanged(next: (state: GalleryState) => Partial<GalleryState> = (state) => state): void {
    changes += 1;
    setState(next);
  }

  async function reload(): Promise<void> {
    const before = changes;
    const list = await profileApi.photos();
    if (before !== changes) return reload();
    const found = arrivedUnanswered(getState(), list);
    for (const { upload, photo } of found) serviceChanged((state) => withArrived(state, upload, photo));
    const replaced = found.flatMap(({ upload }) => upload.replaces ?? []);
    for (const old of replaced) await finishReplacing(old);
    if (replaced.length) return reload();
    setState((state) => withList(state, list));
    void refreshMe();
  }

  /** Brings in what the service made of a change; the change itself stands without it. */
  const settle = () => reload().catch(() => void refreshMe());

  return {
    store,
    session,
    actions: { add, take, retry, cancel, remove, isLast, replace, reorder, move, reload },

    stopUploads() {
      for (const { sending } of getState().uploads) sending?.abort();
    },

    reportTo(listener: typeof tell) {
      tell = listener;
    },

    /** Called by each screen that shows the gallery; returns what to call when it goes. */
    enter() {
      screens += 1;
      reload().catch(ignore);
      return () => {
        screens -= 1;
        // Uploads go on without a screen; a failed one would wait for nobody.
        if (!screens) setState(({ uploads }) => ({ uploads: uploads.filter(isUploading) }));
      };
    },
  };
}
