import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent, useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { MyProfile } from '@/core/wire/profile';
import { VOICE_INTRO_SECONDS } from '@/core/wire/profile-options';
import { useI18n } from '@/i18n/use-i18n';
import { isStillThere } from '@/platform/storage/files';
import { useUnfinished } from '@/shell/use-unfinished';
import { Card } from '@/ui/Card';
import { useStage } from '@/ui/Stage';
import { Txt } from '@/ui/Txt';
import { usePlayer } from '@/ui/use-player';

import { profileApi, refreshMe } from '../../profile-api';
import { useEditing } from '../../wizard/step-nav';
import type { StepProps } from '../../wizard/step-values';
import { StepFooter } from '../../wizard/StepFooter';
import { StepShell } from '../../wizard/StepShell';
import { useCommit } from '../../wizard/use-commit';
import { StepNote } from '../StepNote';

import { WAVE } from './levels';
import { RerecordSheet } from './RerecordSheet';
import { useTake, type Take } from './use-take';
import { VoiceButton } from './VoiceButton';
import { RecDot, Waveform } from './Waveform';

interface SavedVoice {
  url: string | null;
  seconds: number;
}

const savedVoice = ({ voice_intro: voice }: MyProfile): SavedVoice | null =>
  voice && voice.status !== 'rejected' ? { url: voice.url, seconds: voice.duration_sec } : null;

const sourceOf = (voice: Take | SavedVoice) => ('file' in voice ? voice.file.uri : voice.url);

export function Voice({ me, commit, skip }: StepProps<'voice_intro'>) {
  const { t, clock } = useI18n();
  const editing = useEditing();
  const focused = useIsFocused();
  const [confirming, setConfirming] = useState(false);
  // Replaced only by a recording that has run: a refused microphone costs nothing.
  const [latest, setLatest] = useUnfinished<{ take: Take | null } | null>(
    'voice',
    null,
    me.voice_intro?.duration_sec,
  );
  useWhenGone(latest?.take?.file.uri, () => setLatest(null));
  const { live, start, stop } = useTake((take) => setLatest({ take }));
  const voice = latest ? latest.take : savedVoice(me);
  const reviewed = live ? null : voice;
  const player = usePlayer(reviewed && focused ? sourceOf(reviewed) : null);

  const phase = live ? 'recording' : reviewed ? 'review' : 'idle';
  useStage(phase);
  const total = reviewed?.seconds ?? VOICE_INTRO_SECONDS.max;
  const now = Math.min(total, Math.floor(live ? live.ms / 1000 : player.position));

  const { busy, run, submit } = useCommit(async () => {
    if (!reviewed) return;
    if ('file' in reviewed) {
      await profileApi.uploadVoice(reviewed.file, reviewed.seconds);
      void refreshMe();
    }
    await commit({});
  });

  function confirm() {
    player.pause();
    setConfirming(true);
  }

  function rerecord() {
    setConfirming(false);
    start();
  }

  const footers = {
    idle: skip && (
      <StepFooter
        busy={busy}
        link={{ kind: 'underlined', label: t('j3.later'), onPress: () => run(skip), testID: 'voice-later' }}
        noSkip
      />
    ),
    recording: null,
    review: (
      <StepFooter
        label={t(editing ? 'j3.save' : 'j3.voice.keep')}
        busy={busy}
        onPress={submit}
        link={{
          kind: 'underlined',
          label: t('j3.voice.rerecord'),
          onPress: confirm,
          testID: 'voice-rerecord',
        }}
        noSkip
        testID="voice-keep"
      />
    ),
  };

  return (
    <StepShell
      busy={busy}
      testID={`step-voice-${phase}`}
      title={t('j3.voice.title')}
      sub={phase === 'idle' ? t('j3.voice.why') : undefined}
      footer={footers[phase]}
    >
      <Card padding={18} gap={18} radius={22} style={[styles.card, confirming && styles.faint]}>
        {phase === 'idle' && (
          <Txt size={14} lh={24} color="fg2" align="center">
            {t('j3.voice.try')}
          </Txt>
        )}
        {phase === 'recording' && (
          <View style={styles.status}>
            <RecDot />
            <Txt size={14} lh={24} weight={600} aria-live="polite">
              {t('j3.voice.recording')}
            </Txt>
          </View>
        )}
        <View style={styles.meter}>
          <Waveform
            bars={live?.bars ?? WAVE}
            mode={phase === 'review' ? 'playback' : phase}
            progress={now / total}
            playing={player.playing}
          />
          <Txt size={13} lh={20} tabular color={phase === 'idle' ? 'fg3' : 'fg'} testID="voice-timer">
            {t('j3.voice.timer', { now: clock(now), total: clock(total) })}
          </Txt>
        </View>
        {phase === 'review' ? (
          <VoiceButton action={player.playing ? 'pause' : 'play'} onPress={player.toggle} />
        ) : (
          <VoiceButton action={live ? 'stop' : 'rec'} onPress={live ? stop : start} />
        )}
      </Card>
      {player.failed && <StepNote color="errorText">{t('common.errorGeneric')}</StepNote>}
      <RerecordSheet open={confirming} onConfirm={rerecord} onClose={() => setConfirming(false)} />
    </StepShell>
  );
}

/** A take that was kept while the app had ended may have lost its file. */
function useWhenGone(uri: string | undefined, onGone: () => void): void {
  const gone = useEffectEvent(onGone);
  useEffect(() => {
    if (uri) void isStillThere(uri).then((there) => there || gone());
  }, [uri]);
}

const styles = StyleSheet.create({
  card: { alignItems: 'center', paddingVertical: 24 },
  faint: { opacity: 0.3 },
  status: { flexDirection: 'row', alignItems: 'center', gap: 8 },
  meter: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    alignSelf: 'stretch',
    gap: 10,
  },
});
