import type { PhotoStatus } from '@/core/wire/common';
import type { Photo } from '@/core/wire/profile';

/** The most photos a member has. */
export const MAX_PHOTOS = 6;

export interface GalleryItem {
  /** Of the service; "local-…" until it has the photo. */
  id: string;
  /** Stays the same when the upload is done. */
  key: string;
  url: string | null;
  /** The member's own file, if the photo was picked here. */
  local: string | null;
  status: 'uploading' | 'failed' | PhotoStatus;
  reason: string | null;
  /** The part that is sent, from 0 to 1. */
  progress?: number;
}

export interface Upload extends GalleryItem {
  local: string;
  /** The photo whose place it takes. */
  replaces?: string;
  /** Where that photo stood, once it had to go first to make room. */
  place?: number;
  /** All of it went out, but no answer came: the service may have it. */
  unanswered?: boolean;
}

export interface GalleryState {
  /** What the service has, in its order. */
  photos: GalleryItem[];
  /** The order the member asked for, until the service has it too. */
  order: string[] | null;
  /** On their way, or failed. */
  uploads: Upload[];
}

const LOCAL = 'local-';

export const isLocal = (id: string): boolean => id.startsWith(LOCAL);

/** Others see it, or will. */
export const isReady = ({ status }: GalleryItem): boolean => status === 'pending' || status === 'approved';

export const isUploading = ({ status }: GalleryItem): boolean => status === 'uploading';

let picked = 0;

export function newUpload(uri: string, replaces?: string): Upload {
  const id = `${LOCAL}${Date.now()}-${picked++}`;
  return { id, key: id, url: null, local: uri, status: 'uploading', reason: null, replaces };
}

/** Keeps the file of a photo that was picked here, to be shown until the service's copy is there. */
export const itemOf = (photo: Photo, picked?: Pick<GalleryItem, 'key' | 'local'>): GalleryItem => ({
  id: photo.id,
  key: picked?.key ?? photo.id,
  url: photo.url,
  local: picked?.local ?? null,
  status: photo.status,
  reason: photo.rejection_reason,
});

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
  MAX_PHOTOS - galleryItems(state).filter(({ status }) => status !== 'failed').length;
