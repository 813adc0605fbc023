import { http } from '@/core/http';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import type { Photo } from '@/core/wire/profile';
import { appendFile, type LocalFile } from '@/platform/form-file';

const UPLOAD_LIMIT_MS = 60_000;

interface UploadOptions {
  signal?: AbortSignal;
  /** The part that is sent, from 0 to 1. */
  onProgress?: (fraction: number) => void;
}

async function formOf(file: LocalFile): Promise<FormData> {
  const form = new FormData();
  await appendFile(form, 'file', file);
  return form;
}

/** Writes the member's own profile. */
export const profileApi = {
  photos: () => http.get<Photo[]>('/profile/photos'),
  async uploadPhoto(image: LocalFile, { signal, onProgress }: UploadOptions = {}) {
    const form = await formOf(image);
    const options = { form, timeoutMs: UPLOAD_LIMIT_MS, signal, onUploadProgress: onProgress };
    return http.post<Photo>('/profile/photos', undefined, options);
  },
  /** Takes the ids of all photos. */
  reorderPhotos: (ids: string[]) => http.put<void>('/profile/photos/order', { ids }),
  deletePhoto: (id: string) => http.delete<void>(`/profile/photos/${encodeURIComponent(id)}`),
};

/** Has every screen that shows the own profile load it again; resolves when they have. */
export const refreshMe = (): Promise<void> => queryClient.invalidateQueries({ queryKey: keys.me });
