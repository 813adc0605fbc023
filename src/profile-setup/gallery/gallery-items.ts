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
  /** Calls off the request that sends it; only while there is one. */
  sending?: AbortController;
  /** All of it went out, but no answer came: the service may have it. */
  unanswered?: boolean;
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
