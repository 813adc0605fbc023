import { useEffect, useLayoutEffect, useState } from 'react';
import { useStore } from 'zustand';

import { onMemberLeft } from '@/core/member';
import { useRealtimeEvent } from '@/core/realtime';
import { sessionNumber } from '@/core/session';
import type { Photo } from '@/core/wire/profile';
import { onAppPhase } from '@/platform/lifecycle';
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

/** A reviewer may have decided on a photo, or another phone may have changed them. */
const readAgain = ({ actions }: Gallery) => void actions.reload().catch(() => {});

/** The member's own photos to look at and to change. The given ones stand until the service has answered. */
export function useGallery(photos: Photo[]) {
  const [gallery] = useState(() => galleryOf(photos));
  const report = useApiErrorToast();
  useLayoutEffect(() => gallery.reportTo(report));
  useEffect(() => gallery.enter(), [gallery]);
  useRealtimeEvent('notification', ({ kind }) => kind.startsWith('photo_') && readAgain(gallery));
  useEffect(() => onAppPhase((phase) => phase === 'active' && readAgain(gallery)), [gallery]);
  useLostPick(GALLERY, (photos) => void gallery.actions.take(photos));
  return { items: galleryItems(useStore(gallery.store)), ...gallery.actions };
}
