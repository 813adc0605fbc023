import type { Photo } from '@/core/wire/profile';

import { itemOf, MAX_PHOTOS, type GalleryItem, type Upload } from './gallery-items';

export interface GalleryState {
  /** What the service has, in its order. */
  photos: GalleryItem[];
  /** The order the member asked for, until the service has it too. */
  order: string[] | null;
  /** On their way, or failed. */
  uploads: Upload[];
}

export const idsOf = (items: readonly GalleryItem[]): string[] => items.map(({ id }) => id);

/** The photos in the order of these ids; those it doesn't name come last. */
export function inOrder(photos: GalleryItem[], ids: string[] | null): GalleryItem[] {
  const place = (id: string) => {
    const index = ids?.indexOf(id) ?? -1;
    return index < 0 ? Infinity : index;
  };
  return [...photos].sort((a, b) => place(a.id) - place(b.id) || 0);
}

/** What the gallery shows: photos in their places, then what is to be added. */
export function galleryItems({ photos, order, uploads }: GalleryState): GalleryItem[] {
  const replacing = (id: string) =>
    uploads.find((upload) => upload.replaces === id && upload.status === 'uploading');
  const placed = inOrder(photos, order).map((photo) => replacing(photo.id) ?? photo);
  for (const upload of uploads) if (upload.place !== undefined) placed.splice(upload.place, 0, upload);
  return [...placed, ...uploads.filter((upload) => !placed.includes(upload))];
}

/** Where among the photos one goes that is moved to this cell; it hops over an upload that holds a cell. */
export function placeAt(state: GalleryState, id: string, cell: number): number {
  const earlier = cell < galleryItems(state).findIndex((item) => item.id === id);
  const reach = earlier ? cell : cell - 1;
  return cell - state.uploads.filter(({ place }) => place !== undefined && place <= reach).length;
}

/** How many photos may still be added; failed ones hold no place. */
export const roomIn = (state: GalleryState): number =>
  Math.max(0, MAX_PHOTOS - galleryItems(state).filter(({ status }) => status !== 'failed').length);

export const withUpload = (state: GalleryState, id: string, fields: Partial<Upload>): GalleryState => ({
  ...state,
  uploads: state.uploads.map((upload) => (upload.id === id ? { ...upload, ...fields } : upload)),
});

export const withoutUpload = (state: GalleryState, id: string): GalleryState => ({
  ...state,
  uploads: state.uploads.filter((upload) => upload.id !== id),
});

export const withoutPhoto = (state: GalleryState, id: string): GalleryState => ({
  ...state,
  photos: state.photos.filter((photo) => photo.id !== id),
});

/** The service's list. A photo picked here keeps its file, to be shown until the service's copy is there. */
export const withList = (state: GalleryState, list: readonly Photo[]): GalleryState => ({
  ...state,
  photos: list.map((photo) => {
    const known = state.photos.find(({ id }) => id === photo.id);
    return itemOf(photo, known);
  }),
});

/** The upload has become a photo: in place of the one it replaces, or where that one stood. */
export function withArrived(state: GalleryState, upload: Upload, photo: Photo): GalleryState {
  // A list read meanwhile may have it already.
  const photos = state.photos.filter(({ id }) => id !== photo.id);
  const replaced = photos.findIndex(({ id }) => id === upload.replaces);
  const held = state.uploads.find(({ id }) => id === upload.id)?.place;
  if (replaced >= 0) photos[replaced] = itemOf(photo, upload);
  else photos.splice(held ?? photos.length, 0, itemOf(photo, upload));
  return { ...withoutUpload(state, upload.id), photos };
}

/** The photo to be replaced had to go first: the upload stands where it stood, however often it has to be tried. */
export function withPlaceHeld(state: GalleryState, id: string, replaced: string): GalleryState {
  const place = idsOf(inOrder(state.photos, state.order)).indexOf(replaced);
  return withUpload(withoutPhoto(state, replaced), id, place < 0 ? {} : { place });
}

/** The uploads without an answer that are in the service's list after all: as many photos in it must be new. */
export function arrivedUnanswered(
  { photos, uploads }: GalleryState,
  list: readonly Photo[],
): { upload: Upload; photo: Photo }[] {
  // Of one still on its way nobody knows whether it is among them.
  if (uploads.some(({ sending, unanswered }) => sending && !unanswered)) return [];
  const lost = uploads.filter(({ unanswered }) => unanswered);
  const found = list.filter(({ id }) => !photos.some((photo) => photo.id === id));
  return lost.length === found.length ? lost.map((upload, i) => ({ upload, photo: found[i] })) : [];
}
