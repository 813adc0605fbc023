import { useState } from 'react';

import { useMe } from '@/core/me';
import { registrationApi } from '@/core/registration-api';
import type { Photo } from '@/core/wire/profile';
import { useI18n } from '@/i18n/use-i18n';
import { isReady, isUploading } from '@/profile-setup/gallery/gallery-items';
import { PhotoGrid } from '@/profile-setup/gallery/PhotoGrid';
import { PhotoMenu, type PhotoAction } from '@/profile-setup/gallery/PhotoMenu';
import { PhotoViewer } from '@/profile-setup/gallery/PhotoViewer';
import { useGallery } from '@/profile-setup/gallery/use-gallery';
import { FirstLoadGate } from '@/shell/FirstLoadGate';
import { Button } from '@/ui/controls/Button';
import { useToast } from '@/ui/overlay/use-toast';
import { Txt } from '@/ui/Txt';

import { BackRow } from './kit/BackRow';
import { RegLoading } from './kit/RegLoading';
import { RegScreen } from './kit/RegScreen';
import { RegTitle } from './kit/RegTitle';
import { useMemberStep } from './use-member-step';
import { useSaveStep } from './use-save-step';
import { useStepBack } from './use-step-back';

export function PhotoStep() {
  useMemberStep();
  const me = useMe();
  return (
    <FirstLoadGate query={me} skeleton={<RegLoading />}>
      {() => <Photos saved={me.data?.photos ?? []} />}
    </FirstLoadGate>
  );
}

function Photos({ saved }: { saved: Photo[] }) {
  const { t } = useI18n();
  const toast = useToast();
  const { items, add, retry, move, remove } = useGallery(saved);
  const [chosen, setChosen] = useState<string | null>(null);
  const [viewed, setViewed] = useState<string | null>(null);
  const back = useStepBack('/signup/essentials');
  const { submit, saving } = useSaveStep(
    () => async () => (await registrationApi.photos()).registration.step,
  );

  const isFirst = items[0]?.id === chosen;
  const act = async (action: PhotoAction) => {
    const photo = items.find(({ id }) => id === chosen);
    setChosen(null);
    if (!photo) return;
    if (action === 'view') setViewed(photo.url ?? photo.local);
    else if (action !== 'delete') move(photo.id, 0);
    else if (await remove(photo.id)) toast.show({ kind: 'success', text: t('j3.photos.deleted') });
  };

  return (
    <RegScreen
      testID="signup-photo"
      footer={
        <Button
          loading={saving}
          label={t('common.next')}
          disabled={!items.some(isReady) || items.some(isUploading)}
          onPress={submit}
          testID="photo-next"
        />
      }
    >
      <BackRow onBack={back} />
      <RegTitle title={t('j1.reg.photo.title')} sub={t('j1.reg.photo.sub')} />
      <PhotoGrid
        items={items}
        verified={false}
        onAdd={() => void add()}
        onMenu={setChosen}
        onRetry={(id) => void retry(id)}
        target={chosen}
      />
      {items.length === 0 && (
        <Txt size={12} lh={20} color="fg3">
          {t('j1.reg.photo.firstSlot')}
        </Txt>
      )}
      <PhotoMenu
        open={chosen !== null}
        isFirst={isFirst}
        // A photo moves to the first place here, wherever it stands.
        canMove={!isFirst}
        onClose={() => setChosen(null)}
        onAction={(action) => void act(action)}
      />
      <PhotoViewer url={viewed} onClose={() => setViewed(null)} />
    </RegScreen>
  );
}
