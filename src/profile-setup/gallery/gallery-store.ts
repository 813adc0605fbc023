import { backoff } from '@/core/backoff';
import { ApiError, isRefusal } from '@/core/errors';
import type { Photo } from '@/core/wire/profile';
import { takingTurns } from '@/platform/taking-turns';

import { movedTo } from '../lists';
import { byPosition, profileApi, refreshMe } from '../profile-api';

import { isLocal, isUploading } from './gallery-items';
import { idsOf, inOrder, placeAt, withoutPhoto } from './gallery-state';
import { createOwnPhotos } from './own-photos';
import { createUploads } from './uploads';

export type Gallery = ReturnType<typeof createGallery>;

const digest = (photos: readonly { id: string; status: string }[]): string =>
  photos.map(({ id, status }) => `${id} ${status}`).join();

/** The member's own photos, with all that is being added, moved and replaced. */
export function createGallery(first: Photo[]) {
  const own = createOwnPhotos(first);
  const { getState, setState } = own.store;
  let screens = 0;
  let tell: (error: unknown) => void = () => {};

  const report = (error: unknown) => {
    if (!own.ended()) tell(error);
  };
  const uploads = createUploads(own, report);

  /** Photos that are being deleted. */
  const leaving = new Set<string>();

  /** Nothing would be left without it. */
  const isLast = (id: string): boolean =>
    getState().photos.every((photo) => photo.id === id || leaving.has(photo.id));

  async function remove(id: string): Promise<boolean> {
    if (isLocal(id)) {
      uploads.cancel(id);
      return true;
    }
    leaving.add(id);
    try {
      await profileApi.deletePhoto(id);
      own.serviceChanged((state) => withoutPhoto(state, id));
      return true;
    } catch (error) {
      report(error);
      return false;
    } finally {
      leaving.delete(id);
      void own.settle();
    }
  }

  function move(id: string, slot: number): void {
    const { photos, order } = getState();
    const now = idsOf(inOrder(photos, order));
    const wanted = movedTo(now, id, placeAt(getState(), id, slot));
    if (wanted.some((each, place) => each !== now[place])) void reorder(wanted);
  }

  const inTurn = takingTurns();

  function reorder(ids: string[]): Promise<void> {
    const order = ids.filter((id) => !isLocal(id));
    setState({ order });
    return inTurn(() => saveOrder(order));
  }

  async function saveOrder(order: string[]): Promise<void> {
    // A later order waits, and it is the one that counts.
    if (getState().order !== order) return;
    const request = () => profileApi.reorderPhotos(idsOf(inOrder(getState().photos, order)));
    try {
      await request().catch(async (error) => {
        if (!(error instanceof ApiError && error.code === 'photo_set_mismatch')) throw error;
        await own.reload();
        await request();
      });
      own.serviceChanged(({ photos }) => ({ photos: inOrder(photos, order) }));
      void refreshMe();
    } catch (error) {
      report(error);
    }
    if (getState().order === order) setState({ order: null });
  }

  /** After news from elsewhere. While something is sent, its own read follows, and no other comes between. */
  function readAgain(inVain = 0): void {
    if (getState().uploads.some(isUploading)) return;
    own.reload().catch((error) => {
      if (screens && !isRefusal(error)) setTimeout(readAgain, backoff(inVain + 1), inVain + 1);
    });
  }

  let heard = digest(byPosition(first));

  return {
    store: own.store,
    session: own.session,
    actions: { ...uploads, remove, isLast, reorder, move, reload: own.reload },

    stopUploads() {
      for (const { sending } of getState().uploads) sending?.abort();
    },

    reportTo(listener: typeof tell) {
      tell = listener;
    },

    /** The profile was read: a reviewer may have decided on a photo, or another phone changed them. */
    hear(photos: Photo[]) {
      const news = digest(byPosition(photos));
      if (news === heard) return;
      heard = news;
      if (news !== digest(getState().photos)) readAgain();
    },

    /** Called by each screen that shows the gallery; returns what to call when it goes. */
    enter() {
      screens += 1;
      readAgain();
      return () => void (screens -= 1);
    },

    /** The member has gone back from a screen. Uploads go on without one; a failed one would wait for nobody. */
    dropFailed() {
      if (!screens) setState(({ uploads }) => ({ uploads: uploads.filter(isUploading) }));
    },
  };
}
