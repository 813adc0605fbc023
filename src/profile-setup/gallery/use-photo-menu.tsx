import { useState } from 'react';

import { useI18n } from '@/i18n/use-i18n';
import { useToast } from '@/ui/overlay/use-toast';

import { PhotoMenu, type PhotoAction } from './PhotoMenu';
import { PhotoViewer } from './PhotoViewer';
import type { useGallery } from './use-gallery';

type Gallery = Pick<ReturnType<typeof useGallery>, 'items' | 'move' | 'remove' | 'isLast'>;

/** A saved photo's menu and what it does. The screen draws `sheets` once. */
export function usePhotoMenu({ items, move, remove, isLast }: Gallery, onMove: (id: string) => void) {
  const { t } = useI18n();
  const toast = useToast();
  const [target, setTarget] = useState<string | null>(null);
  const [viewed, setViewed] = useState<string | null>(null);

  async function act(action: PhotoAction) {
    const photo = items.find(({ id }) => id === target);
    setTarget(null);
    if (!photo) return;
    if (action === 'first') move(photo.id, 0);
    else if (action === 'move') onMove(photo.id);
    else if (action === 'view') setViewed(photo.url);
    else if (isLast(photo.id)) toast.show({ kind: 'info', text: t('j3.photos.keepOne') });
    else if (await remove(photo.id)) toast.show({ kind: 'success', text: t('j3.photos.deleted') });
  }

  const sheets = (
    <>
      <PhotoMenu
        open={target !== null}
        isFirst={items[0]?.id === target}
        onClose={() => setTarget(null)}
        onAction={act}
      />
      <PhotoViewer url={viewed} onClose={() => setViewed(null)} />
    </>
  );
  return { target, open: setTarget, sheets };
}
