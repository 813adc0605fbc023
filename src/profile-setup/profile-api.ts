import { http } from '@/core/http';
import { path } from '@/core/path';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { upload, type UploadOptions } from '@/core/upload';
import type { Photo } from '@/core/wire/profile';
import type { LocalFile } from '@/platform/form-file';

/** Writes the member's own profile. */
export const profileApi = {
  photos: () => http.get<Photo[]>('/profile/photos'),
  uploadPhoto: (file: LocalFile, options?: UploadOptions) =>
    upload<Photo>('/profile/photos', { file, ...options }),
  /** Takes the ids of all photos. */
  reorderPhotos: (ids: string[]) => http.put<void>('/profile/photos/order', { ids }),
  deletePhoto: (id: string) => http.delete<void>(path`/profile/photos/${id}`),
};

/** Has every screen that shows the own profile load it again; resolves when they have. */
export const refreshMe = (): Promise<void> => queryClient.invalidateQueries({ queryKey: keys.me });
