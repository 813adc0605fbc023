import { StyleSheet, View } from 'react-native';

import { dropMessage, outbox } from '@/core/chat/outbox';
import { UNSENT, type PendingMedia } from '@/core/chat/outbox-queue';
import { useOnline } from '@/core/use-online';
import { clockTime } from '@/i18n/time-labels';
import { useI18n } from '@/i18n/use-i18n';
import { useSide } from '@/ui/bubbles/bubble-look';
import { Button } from '@/ui/controls/Button';
import { IconButton } from '@/ui/controls/IconButton';
import { feedback } from '@/ui/feedback';
import { DG, Dg } from '@/ui/glyphs/glyphs';
import { PressableScale } from '@/ui/PressableScale';
import { ProgressRing } from '@/ui/ProgressRing';
import { onPhoto } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { useUploadProgress } from '../data/uploads';
import { Queued } from './OutboxBubble';
import { PhotoBubble } from './PhotoBubble';
import { VoiceBubble } from './VoiceBubble';

/** A voice note or a photo on its way, or one that didn't get there. */
export function PendingBubble({ item }: { item: PendingMedia }) {
  const { t, lang } = useI18n();
  const side = useSide();
  const online = useOnline();
  const { id, media } = item;
  const percent = useUploadProgress((progress) => Math.round(Math.min(1, progress[id] ?? 0) * 100));
  const failed = item.state === 'failed';
  const common = { id, own: true, time: clockTime(item.createdAt, lang) };
  const remove = () => dropMessage(id);

  return (
    <View testID={`j5-pending-${id}`} style={[styles.stack, { alignItems: side.mine }]}>
      {media.kind === 'voice' ? (
        <VoiceBubble
          {...common}
          url={media.uri}
          durationSec={media.durationSec}
          waveform={media.waveform}
          status="sending"
          failed={failed}
        />
      ) : (
        <PhotoBubble
          {...common}
          image={{ ...media, url: media.uri }}
          overlay={failed ? <FailedVeil /> : <SendingVeil percent={percent} onCancel={remove} />}
        />
      )}
      {failed ? (
        <Failure item={item} onRemove={remove} />
      ) : (
        <View style={styles.row}>
          {online ? (
            <Txt testID="j5-upload-progress" v="meta" tabular color="fg3">
              {t('j5.attach.uploading', { percent })}
            </Txt>
          ) : (
            <Queued />
          )}
          {media.kind === 'voice' && (
            <IconButton
              testID="j5-upload-cancel"
              icon={DG.close}
              label={t('j5.attach.cancelUpload')}
              variant="fill"
              size={20}
              glyph={12}
              onPress={remove}
            />
          )}
        </View>
      )}
    </View>
  );
}

function SendingVeil({ percent, onCancel }: { percent: number; onCancel: () => void }) {
  const { t, isRTL } = useI18n();
  return (
    <View style={[styles.veil, styles.lightVeil]}>
      <PressableScale
        testID="j5-upload-cancel"
        accessibilityLabel={t('j5.attach.cancelUpload')}
        accessibilityValue={{ min: 0, max: 100, now: percent }}
        hitSlop={8}
        onPress={onCancel}
        style={styles.ring}
      >
        <View style={[StyleSheet.absoluteFill, isRTL && styles.mirrored]}>
          <ProgressRing size={48} radius={22.5} width={3} share={percent / 100} on="photo" />
        </View>
        <Dg name="close" size={22} color={onPhoto.mark} />
      </PressableScale>
    </View>
  );
}

function FailedVeil() {
  const { t } = useI18n();
  return (
    <View style={styles.veil}>
      <Dg name="warning" size={26} color={onPhoto.mark} />
      <Txt size={13} weight={700} color={onPhoto.mark} align="center">
        {t('j5.attach.failed')}
      </Txt>
    </View>
  );
}

function Failure({ item, onRemove }: { item: PendingMedia; onRemove: () => void }) {
  const { t, isRTL } = useI18n();
  const side = useSide();
  const voice = item.media.kind === 'voice';
  const refusal = voice ? t('j5.attach.failed') : null;
  const reason = item.error === UNSENT ? t(`j5.attach.failed.${voice ? 'voice' : 'photo'}`) : refusal;

  function retry() {
    feedback('send');
    outbox.requeue(item.id);
  }

  return (
    <View testID="j5-upload-failed" style={[styles.stack, styles.failure, { alignItems: side.mine }]}>
      {reason && (
        <Txt v="caption" color="errorText" align={isRTL ? 'start' : 'end'}>
          {reason}
        </Txt>
      )}
      <View style={styles.row}>
        <Button
          testID="j5-retry"
          kind="ink"
          size={36}
          icon={DG.refresh}
          label={t('j5.attach.retry')}
          onPress={retry}
        />
        <Button
          testID="j5-upload-remove"
          kind="outline"
          size={36}
          label={t('j5.attach.remove')}
          onPress={onRemove}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  stack: { gap: 6 },
  failure: { maxWidth: '84%' },
  row: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  veil: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    gap: 6,
    backgroundColor: onPhoto.close,
  },
  lightVeil: { backgroundColor: 'rgba(16,10,28,0.42)' },
  ring: { width: 48, height: 48, alignItems: 'center', justifyContent: 'center' },
  mirrored: { transform: [{ scaleX: -1 }] },
});
