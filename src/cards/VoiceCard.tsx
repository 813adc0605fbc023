import { useIsFocused } from 'expo-router';
import { PauseIcon } from 'phosphor-react-native/src/icons/Pause';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import type { ProfileCard } from '@/core/wire/discover';
import { useI18n } from '@/i18n/use-i18n';
import { PlayGlyph } from '@/ui/glyphs/small-glyphs';
import { Icon } from '@/ui/Icon';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { usePlayer } from '@/ui/use-player';

import { elementLook } from './element-look';
import { Sparkle, type OnSparkle } from './Sparkle';
import { VoiceWave } from './VoiceWave';

interface VoiceCardProps {
  url: string;
  durationSec: number;
  /** The voice pauses when this turns false, and when its screen is left. */
  active: boolean;
  onInterest?: OnSparkle;
  chosen?: boolean;
  testID?: string;
}

function VoiceCard({ url, durationSec, active, onInterest, chosen, testID }: VoiceCardProps) {
  const theme = useTheme();
  const { t, clock } = useI18n();
  const { playing, toggle, pause } = usePlayer(url);
  const heard = useIsFocused() && active;
  // `playing` too: a voice that was still loading when the member moved on starts late.
  useEffect(() => {
    if (!heard) pause();
  }, [heard, playing, pause]);

  return (
    <View testID={testID} style={[elementLook(theme, !!onInterest), styles.card]}>
      <PressableScale
        accessibilityLabel={t(playing ? 'j4.card.pause' : 'j4.card.play')}
        onPress={toggle}
        testID={testID && `${testID}-play`}
        style={[styles.play, { backgroundColor: theme.c.inkButton }]}
      >
        {playing ? (
          <Icon as={PauseIcon} size={20} weight="fill" color="onInkButton" />
        ) : (
          <PlayGlyph size={20} color="onInkButton" />
        )}
      </PressableScale>
      <VoiceWave playing={playing} />
      <Txt size={12.5} lh={20} color="fg2" tabular>
        {clock(durationSec)}
      </Txt>
      {onInterest && (
        <Sparkle
          on="card"
          label={t('j4.card.interestedVoice')}
          chosen={chosen}
          onPress={onInterest}
          testID={testID}
        />
      )}
    </View>
  );
}

/** A person's voice under its caption, when they have recorded one. */
export function VoiceSection({
  card,
  ...voice
}: Omit<VoiceCardProps, 'url' | 'durationSec'> & { card: ProfileCard }) {
  const { t } = useI18n();
  if (!card.voiceIntro) return null;
  return (
    <View style={styles.section}>
      <Txt size={13} lh={20} color="fg3">
        {t('j4.card.voice', { name: card.firstName })}
      </Txt>
      <VoiceCard {...card.voiceIntro} {...voice} />
    </View>
  );
}

const styles = StyleSheet.create({
  section: { gap: 8 },
  card: { flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 12, paddingStart: 14 },
  play: { width: 44, height: 44, borderRadius: 22, alignItems: 'center', justifyContent: 'center' },
});
