import { createStore } from 'zustand';

import { ApiError, isRefusal, NetworkError } from '@/core/errors';
import { sessionNumber } from '@/core/session';
import type { Photo } from '@/core/wire/profile';
import type { PickedPhoto } from '@/platform/media/photo-picker';

import { movedTo } from '../lists';
import { byPosition, profileApi, refreshMe } from '../profile-api';

import {
  inOrder,
  isLocal,
  isUploading,
  itemOf,
  newUpload,
  placeAt,
  roomIn,
  type GalleryItem,
  type GalleryState,
  type Upload,
} from './gallery-items';
import { choosePhotos, toJpeg } from './pick-images';

/** The place that new photos are picked for. */
export const GALLERY = 'gallery';

const idsOf = (items: GalleryItem[]) => items.map(({ id }) => id);
const isFor = (error: unknown, code: string) => error instanceof ApiError && error.code === code;
const ignore = () => {};

export type Gallery = ReturnType<typeof createGallery>;

/** The member's own photos, with all that is being added, moved and replaced. */
export function createGallery(first: Photo[]) {
  const session = sessionNumber();
  const store = createStore<GalleryState>(() => ({
    photos: byPosition(first).map((photo) => itemOf(photo)),
    order: null,
    uploads: [],
  }));
  const { getState, setState } = store;

  /** What was picked here, by the id it got from the service. */
  const picked = new Map<string, Upload>();
  const running = new Map<string, AbortController>();
  /** Counts what changed the set or its order: an answer from before doesn't know of it. */
  let changes = 0;
  let screens = 0;
  let tell: (error: unknown) => void = ignore;

  const ended = () => session !== sessionNumber();
  const report = (error: unknown) => {
    if (!ended()) tell(error);
  };

  const uploadOf = (id: string) => getState().uploads.find((upload) => upload.id === id);
  const drop = (id: string) =>
    setState(({ uploads }) => ({ uploads: uploads.filter((upload) => upload.id !== id) }));
  const change = (id: string, fields: Partial<Upload>) =>
    setState(({ uploads }) => ({
      uploads: uploads.map((upload) => (upload.id === id ? { ...upload, ...fields } : upload)),
    }));

  async function reload(): Promise<void> {
    const before = changes;
    const answer = await profileApi.photos();
    if (before !== changes) return reload();
    const replaced = recognise(answer);
    for (const old of replaced) await finishReplacing(old);
    if (replaced.length) return reload();
    setState({ photos: answer.map((photo) => itemOf(photo, picked.get(photo.id))) });
    void refreshMe();
  }

  /** New photos, one for each upload without an answer, are those uploads. Gives the photos that they replace. */
  function recognise(answer: Photo[]): string[] {
    const { photos, uploads } = getState();
    const lost = uploads.filter(({ unanswered }) => unanswered);
    const found = answer.filter(({ id }) => !photos.some((photo) => photo.id === id));
    // Of one still on its way nobody knows whether it is among them.
    const unsure = uploads.some(({ id, unanswered }) => running.has(id) && !unanswered);
    if (unsure || lost.length !== found.length) return [];
    lost.forEach((upload, i) => arrived(upload, found[i]));
    return lost.flatMap(({ replaces }) => replaces ?? []);
  }

  /** Brings in what the service made of a change; the change itself stands without it. */
  const settle = () => reload().catch(() => void refreshMe());

  async function post(upload: Upload, signal: AbortSignal): Promise<Photo> {
    const image = await toJpeg({ uri: upload.local });
    let percent = -1;
    const onProgress = (progress: number) => {
      const now = Math.floor(progress * 100);
      if (now !== percent) change(upload.id, { progress });
      percent = now;
    };
    const request = () => profileApi.uploadPhoto(image, { signal, onProgress });
    // Encoding takes a while: the next member must not get this photo.
    if (ended()) throw new NetworkError('offline');
    return request().catch(async (error) => {
      if (!upload.replaces || upload.place !== undefined || !isFor(error, 'photo_limit')) throw error;
      // A full set takes no seventh photo, not even for a moment.
      await profileApi.deletePhoto(upload.replaces);
      holdPlace(upload);
      return request();
    });
  }

  /** The photo to be replaced is gone: the upload stands where it stood, however often it has to be tried. */
  function holdPlace({ id, replaces }: Upload): void {
    changes += 1;
    const { photos, order } = getState();
    const place = inOrder(photos, order).findIndex((photo) => photo.id === replaces);
    setState({ photos: photos.filter((photo) => photo.id !== replaces) });
    if (place >= 0) change(id, { place });
  }

  function arrived(upload: Upload, photo: Photo): void {
    changes += 1;
    picked.set(photo.id, upload);
    const item = itemOf(photo, upload);
    const { photos, uploads } = getState();
    const takesPlace = photos.some(({ id }) => id === upload.replaces);
    const place = uploadOf(upload.id)?.place ?? photos.length;
    setState({
      photos: takesPlace
        ? photos.map((each) => (each.id === upload.replaces ? item : each))
        : [...photos.slice(0, place), item, ...photos.slice(place)],
      uploads: uploads.filter(({ id }) => id !== upload.id),
    });
  }

  async function send(id: string): Promise<void> {
    const upload = uploadOf(id);
    if (!upload || running.has(id) || ended()) return;
    const control = new AbortController();
    running.set(id, control);
    try {
      arrived(upload, await post(upload, control.signal));
      if (upload.replaces) await finishReplacing(upload.replaces);
    } catch (error) {
      if (control.signal.aborted) return;
      const unanswered = !isRefusal(error) && uploadOf(id)?.progress === 1;
      change(id, { unanswered });
      if (unanswered) {
        await reload().catch(ignore);
        if (!uploadOf(id)) return;
      }
      // A retry would find the same file.
      if (isFor(error, 'unsupported_media') || isFor(error, 'photo_too_large')) drop(id);
      else change(id, { status: 'failed', progress: undefined });
      report(error);
    } finally {
      running.delete(id);
    }
  }

  /** The new photo is there already: what fails here only leaves the old one, or another order. */
  async function finishReplacing(old: string): Promise<void> {
    await profileApi.deletePhoto(old).catch(ignore);
    await profileApi.reorderPhotos(idsOf(getState().photos)).catch(ignore);
    changes += 1;
  }

  /** One after another, in the order of picking. */
  async function sendAll(uploads: Upload[]): Promise<void> {
    setState((state) => ({ uploads: [...state.uploads, ...uploads] }));
    for (const { id } of uploads) await send(id);
    await settle();
  }

  const choose = (limit: number, place: string) =>
    choosePhotos(limit, place).catch((error) => {
      report(error);
      return [];
    });

  const add = async () => take(await choose(roomIn(getState()), GALLERY));

  async function take(chosen: PickedPhoto[]): Promise<void> {
    // Another pick may have taken the room meanwhile.
    const uploads = chosen.slice(0, Math.max(0, roomIn(getState()))).map(({ uri }) => newUpload(uri));
    if (uploads.length && !ended()) await sendAll(uploads);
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

  async function replace(id: string): Promise<void> {
    const [photo] = await choose(1, `${GALLERY}.${id}`);
    const there = getState().photos.some((each) => each.id === id);
    if (photo && there && !ended()) await sendAll([newUpload(photo.uri, id)]);
  }

  function cancel(id: string): void {
    running.get(id)?.abort();
    drop(id);
  }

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
      changes += 1;
      setState(({ photos }) => ({ photos: photos.filter((photo) => photo.id !== id) }));
      return true;
    } catch (error) {
      report(error);
      return false;
    } finally {
      leaving.delete(id);
      void settle();
    }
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
      changes += 1;
      setState(({ photos }) => ({ photos: inOrder(photos, order) }));
      void refreshMe();
    } catch (error) {
      report(error);
    }
    if (getState().order === order) setState({ order: null });
  }

  function move(id: string, slot: number): void {
    const { photos, order } = getState();
    const now = idsOf(inOrder(photos, order));
    const wanted = movedTo(now, id, placeAt(getState(), id, slot));
    if (wanted.some((each, place) => each !== now[place])) void reorder(wanted);
  }

  return {
    store,
    session,
    actions: { add, take, retry, cancel, remove, isLast, replace, reorder, move, reload },

    stopUploads() {
      for (const upload of running.values()) upload.abort();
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
