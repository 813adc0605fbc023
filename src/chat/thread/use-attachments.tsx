import { useEffect, useRef, useState } from 'react';

import type { Media } from '@/core/chat/outbox-queue';
import { useI18n } from '@/i18n/use-i18n';
import type { PickedPhoto } from '@/platform/media/photo-picker';
import { dismissKeyboard } from '@/platform/view/keyboard';
import { useLostPick } from '@/shell/pick-for';
import { useUnfinished } from '@/shell/use-unfinished';
import { useToast } from '@/ui/overlay/use-toast';
import { useSingleFlight } from '@/ui/use-single-flight';

import { AttachMenu, type AttachChoice } from '../composer/AttachMenu';
import { chooseFromGallery, prepared, takePhoto, type PhotoPick } from '../composer/photo-capture';
import { PhotoDeniedSheet } from '../composer/PhotoDeniedSheet';
import { PhotoPreview } from '../composer/PhotoPreview';

const SHEET_CLOSES_MS = 260;

interface Attachments {
  threadId: string;
  /** The height that the menu leaves free for the composer. */
  bottom: number;
  /** Runs the action for a member who may write. */
  guarded: (action: () => void) => void;
  onSend: (photo: Media) => void;
  /** With it the menu offers a game. */
  onGame?: () => void;
}

/** From the composer's plus to a photo with its caption. Draw `overlays` over the whole conversation. */
export function useAttachments({ threadId, bottom, guarded, onSend, onGame }: Attachments) {
  const { t } = useI18n();
  const toast = useToast();
  const picker = useSingleFlight();
  const [menuOpen, setMenuOpen] = useState(false);
  const [photo, setPhoto] = useUnfinished<PickedPhoto | null>(`photo.${threadId}`, null);
  const [caption, setCaption] = useUnfinished(`caption.${threadId}`, '');
  const [denied, setDenied] = useState(false);
  const cameraTimer = useRef<ReturnType<typeof setTimeout>>(undefined);
  useEffect(() => () => clearTimeout(cameraTimer.current), []);

  function toggleAttach() {
    if (!menuOpen) dismissKeyboard();
    setMenuOpen(!menuOpen);
  }

  function discard() {
    setPhoto(null);
    setCaption('');
  }

  function show(result: PhotoPick) {
    if (result.kind === 'photo') setPhoto(result.photo);
    if (result.kind === 'denied') setDenied(true);
    if (result.kind === 'unreadable') toast.show({ kind: 'error', text: t('errors.unsupported_media') });
  }

  const place = `chat.${threadId}`;
  useLostPick(place, ([lost]) => picker.run(() => prepared(lost).then(show)));

  const pick = (from: 'camera' | 'gallery') =>
    (from === 'camera' ? takePhoto(place) : chooseFromGallery(place)).then(show);

  function attach(choice: AttachChoice) {
    setMenuOpen(false);
    guarded(() => {
      if (choice !== 'game') return picker.run(() => pick(choice));
      discard();
      onGame?.();
    });
  }

  function sendPreview(picked: PickedPhoto) {
    discard();
    onSend({ ...picked, kind: 'image', caption: caption.trim() || undefined });
  }

  const overlays = (
    <>
      {menuOpen && (
        <AttachMenu bottom={bottom} game={!!onGame} onPick={attach} onClose={() => setMenuOpen(false)} />
      )}
      {photo && !picker.busy && !denied && (
        <PhotoPreview
          uri={photo.uri}
          caption={caption}
          game={!!onGame}
          onCaption={setCaption}
          onSend={() => sendPreview(photo)}
          onDiscard={discard}
          onAttach={attach}
        />
      )}
      <PhotoDeniedSheet
        open={denied}
        onClose={() => setDenied(false)}
        onCamera={() => (cameraTimer.current = setTimeout(() => attach('camera'), SHEET_CLOSES_MS))}
      />
    </>
  );
  return { menuOpen, toggleAttach, overlays };
}
