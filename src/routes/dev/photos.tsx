import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';

import { PhotoGrid } from '@/profile-setup/gallery/PhotoGrid';
import { PhotoMenu } from '@/profile-setup/gallery/PhotoMenu';
import { PhotoViewer } from '@/profile-setup/gallery/PhotoViewer';
import { useGallery } from '@/profile-setup/gallery/use-gallery';
import { useMe } from '@/shell/me';
import { Button } from '@/ui/controls/Button';
import { Screen } from '@/ui/Screen';
import { Txt } from '@/ui/Txt';
import type { Photo } from '@/core/wire/profile';

export default function Photos() {
  const { data: me } = useMe();
  return (
    <Screen scroll gap={20} contentStyle={{ paddingTop: 16 }}>
      {me ? <Grid photos={me.photos} /> : <Txt>…</Txt>}
    </Screen>
  );
}

function Grid({ photos }: { photos: Photo[] }) {
  const { verified } = useLocalSearchParams<{ verified?: string }>();
  const gallery = useGallery(photos);
  const [lifted, setLifted] = useState<string | null>(null);
  const [target, setTarget] = useState<string | null>(null);
  const [url, setUrl] = useState<string | null>(null);
  const rejected = gallery.items.find((item) => item.status === 'rejected');
  return (
    <>
      <PhotoGrid
        items={gallery.items}
        verified={verified === '1'}
        onAdd={gallery.add}
        onMenu={setTarget}
        onRetry={gallery.retry}
        onCancel={gallery.cancel}
        lifted={lifted}
        onLift={setLifted}
        onDrop={gallery.move}
        target={target}
      />
      <Txt testID="state">{gallery.items.map((i) => `${i.status}${i.url ? '+' : ''}`).join(' ')}</Txt>
      {lifted && <Button label="Done" size={44} onPress={() => setLifted(null)} testID="done" />}
      {rejected && (
        <Button label="Replace" size={44} onPress={() => gallery.replace(rejected.id)} testID="replace" />
      )}
      <Txt style={{ height: 900 }}>below</Txt>
      <PhotoMenu
        open={target !== null}
        isFirst={gallery.items[0]?.id === target}
        onClose={() => setTarget(null)}
        onAction={(action) => {
          setTarget(null);
          if (!target) return;
          if (action === 'first') gallery.move(target, 0);
          if (action === 'move') setLifted(target);
          if (action === 'view') setUrl(gallery.items.find((i) => i.id === target)?.url ?? null);
          if (action === 'delete') void gallery.remove(target);
        }}
      />
      <PhotoViewer url={url} onClose={() => setUrl(null)} />
    </>
  );
}
