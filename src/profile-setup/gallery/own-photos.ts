import { createStore } from 'zustand';

import { sessionNumber } from '@/core/session';
import type { Photo } from '@/core/wire/profile';

import { byPosition, profileApi, refreshMe } from '../profile-api';

import { arrivedUnanswered, idsOf, withArrived, withList, type GalleryState } from './gallery-state';

const ignore = () => {};

export type OwnPhotos = ReturnType<typeof createOwnPhotos>;

/** The state of the member's gallery, kept true to what the service has. */
export function createOwnPhotos(first: Photo[]) {
  const session = sessionNumber();
  const store = createStore<GalleryState>(() =>
    withList({ photos: [], order: null, uploads: [] }, byPosition(first)),
  );
  const { getState, setState } = store;

  /** Counts what changed the service's set or its order: a list read before doesn't know of it. */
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
  }

  /** The new photo is there already: what fails here only leaves the old one, or another order. */
  async function finishReplacing(old: string): Promise<void> {
    // As they stand now: a list read meanwhile has the new photo last.
    const order = idsOf(getState().photos);
    await profileApi.deletePhoto(old).catch(ignore);
    await profileApi.reorderPhotos(order).catch(ignore);
    serviceChanged();
  }

  return {
    store,
    session,
    /** Their member has left. */
    ended: () => session !== sessionNumber(),
    serviceChanged,
    finishReplacing,
    reload,
    /** Brings in what the service made of a change; the change itself stands without it. */
    settle: () =>
      reload()
        .catch(ignore)
        .finally(() => void refreshMe()),
  };
}
