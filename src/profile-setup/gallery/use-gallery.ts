import { useEffect, useLayoutEffect, useState } from 'react';
import { useStore } from 'zustand';

import { onMemberLeft } from '@/core/member';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { sessionNumber } from '@/core/session';
import type { Photo } from '@/core/wire/profile';
import { onAppPhase } from '@/platform/lifecycle';
import { whenLeft } from '@/shell/navigate';
import { useLostPick } from '@/shell/pick-for';
import { useApiErrorToast } from '@/ui/overlay/error-copy';

import { galleryItems } from './gallery-state';
import { createGallery, type Gallery } from './gallery-store';
import { GALLERY } from './uploads';

let current: Gallery | null = null;

onMemberLeft(() => {
  current?.stopUploads();
  current = null;
});

/** One for all screens: an upload begun on one goes on, and is seen, on the next. */
function galleryOf(photos: Photo[]): Gallery {
  if (current?.session !== sessionNumber()) current = createGallery(photos);
  return current;
}

/** What happened while the app was away, no event has told. Joins a read that has just begun. */
const readProfile = () => void queryClient.refetchQueries({ queryKey: keys.me }, { cancelRefetch: false });

/** The member's own photos to look at and to change. Those of the profile stand until the service has answered. */
export function useGallery(photos: Photo[]) {
  const [gallery] = useState(() => galleryOf(photos));
  const report = useApiErrorToast();
  useLayoutEffect(() => gallery.reportTo(report));
  useEffect(() => gallery.enter(), [gallery]);
  useEffect(() => whenLeft(gallery.dropFailed), [gallery]);
  useEffect(() => gallery.hear(photos), [gallery, photos]);
  useEffect(() => onAppPhase((phase) => phase === 'active' && readProfile()), []);
  useLostPick(GALLERY, (photos) => void gallery.actions.take(photos));
  return { items: galleryItems(useStore(gallery.store)), ...gallery.actions };
}
