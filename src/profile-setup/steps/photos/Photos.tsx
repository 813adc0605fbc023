import { useState } from 'react';

import { useI18n } from '@/i18n/use-i18n';
import { useVerification } from '@/identity/verification-api';
import { Stage } from '@/ui/Stage';
import { Txt } from '@/ui/Txt';

import { isLocal, isReady, isUploading, MAX_PHOTOS } from '../../gallery/gallery-items';
import { PhotoGrid } from '../../gallery/PhotoGrid';
import { useGallery } from '../../gallery/use-gallery';
import { usePhotoMenu } from '../../gallery/use-photo-menu';
import { StepNavProvider, useStepNav } from '../../wizard/step-nav';
import type { StepProps } from '../../wizard/step-values';
import { StepFooter, type StepLink } from '../../wizard/StepFooter';
import { StepShell } from '../../wizard/StepShell';
import { useCommit } from '../../wizard/use-commit';
import { Nudge } from '../Nudge';
import { StepNote } from '../StepNote';

import { useRejectedLine, useUploadingLine } from './photo-lines';
import { ReorderButtons } from './ReorderButtons';

interface PhotosProps extends StepProps<'photos'> {
  /** The photo to open with in the hand. */
  moveFirst?: string;
}

export function Photos({ me, commit, moveFirst }: PhotosProps) {
  const { t, lang } = useI18n();
  const uploadingLine = useUploadingLine();
  const rejectedLine = useRejectedLine();
  const nav = useStepNav();
  const { busy, run } = useCommit();
  const verification = useVerification().data ?? me.verification;
  const { items, add, retry, cancel, move, remove, isLast, replace } = useGallery(me.photos);
  const [liftedId, lift] = useState(moveFirst);
  const menu = usePhotoMenu({ items, move, remove, isLast }, lift);

  const editing = nav.mode === 'edit';
  const lifted = items.find(({ id }) => id === liftedId);
  const rejected = items.find(({ status }) => status === 'rejected');
  const ready = items.filter(isReady).length;
  const uploading = items.filter(isUploading).length;

  function line() {
    if (lifted)
      return (
        <ReorderButtons
          place={items.indexOf(lifted)}
          last={items.findLastIndex(({ id }) => !isLocal(id))}
          onMove={(to) => move(lifted.id, to)}
        />
      );
    if (rejected) {
      return (
        <StepNote key="rejected" color="errorText" accessibilityRole="alert" testID="photos-rejected">
          {rejectedLine(rejected, items.indexOf(rejected) + 1)}
        </StepNote>
      );
    }
    if (uploading) return <StepNote>{uploadingLine(uploading)}</StepNote>;
    if (ready === 1) return <Nudge title={t('j3.photos.nudgeTitle')} body={t('j3.photos.nudgeBody')} />;
    if (items.length) return null;
    return (
      <Txt v="hint" color="fg3">
        {t('j3.photos.firstSlot')}
      </Txt>
    );
  }

  function footer() {
    if (lifted)
      return <StepFooter label={t('j3.done')} onPress={() => lift(undefined)} noSkip testID="photos-done" />;
    if (rejected) {
      const label =
        lang === 'fa' ? t('j3.photos.replace') : t('j3.photos.replaceN', { n: items.indexOf(rejected) + 1 });
      return (
        <StepFooter
          label={label}
          busy={busy}
          onPress={() => run(() => replace(rejected.id))}
          noSkip
          testID="photos-replace"
        />
      );
    }
    if (editing) return null;
    const another: StepLink = {
      kind: 'underlined',
      label: t('j3.photos.addAnother'),
      onPress: add,
      testID: 'photos-add-another',
    };
    return (
      <StepFooter
        label={t('j3.next')}
        valid={ready > 0}
        busy={busy}
        onPress={() => run(() => commit({}))}
        link={ready === 1 && !uploading && items.length < MAX_PHOTOS ? another : undefined}
        noSkip
      />
    );
  }

  return (
    // Only one thing on a screen is coral: the footer's button, or else the mark's dot.
    <StepNavProvider value={{ ...nav, coralMark: nav.coralMark && !lifted && !rejected }}>
      <Stage shows={lifted ? 'moving' : 'photos'}>
        <StepShell
          testID="step-photos"
          title={t('j3.photos.title')}
          sub={editing || items.length ? undefined : t('j3.photos.why')}
          footer={footer()}
        >
          <PhotoGrid
            items={items}
            verified={verification.state === 'verified'}
            onAdd={add}
            onMenu={menu.open}
            onRetry={retry}
            onCancel={cancel}
            onLift={lift}
            onDrop={move}
            lifted={lifted?.id}
            target={menu.target}
          />
          {line()}
          {menu.sheets}
        </StepShell>
      </Stage>
    </StepNavProvider>
  );
}
