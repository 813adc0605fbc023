import { PauseIcon } from 'phosphor-react-native/src/icons/Pause';
import { StyleSheet, View } from 'react-native';
import Animated, { cubicBezier } from 'react-native-reanimated';

import { duration } from '@/i18n/time-labels';
import { useI18n } from '@/i18n/use-i18n';
import { useBubbleBox, useBubbleColors, useSide } from '@/ui/bubbles/bubble-look';
import { PendingRing } from '@/ui/controls/loaders';
import { PlayGlyph } from '@/ui/glyphs/small-glyphs';
import { Icon } from '@/ui/Icon';
import { useRm } from '@/ui/motion';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useToast } from '@/ui/overlay/use-toast';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Ticking } from '@/ui/Ticking';

import type { DeliveryStatus } from './StatusDot';
import { TimeLine } from './TimeLine';
import { pauseVoice, playVoice, useVoicePlayback } from './voice-player';
import { barHeights, BARS } from './waveform';

/** Of the four bars from the playhead on. */
const PULSE_DELAYS = [420, 490, 560, 30];

const PULSE = {
  animationName: { '50%': { transform: [{ scaleY: 0.4 }] } },
  animationDuration: 900,
  animationTimingFunction: cubicBezier(0.42, 0, 0.58, 1),
  animationIterationCount: 'infinite' as const,
};

interface VoiceBubbleProps {
  id: string;
  /** What the player knows it by, where that is not its id. */
  playsAs?: string;
  /** Null while the service prepares it. */
  url: string | null;
  durationSec: number;
  waveform?: number[] | null;
  /** For the screen reader, with the length. */
  label?: string;
  own: boolean;
  time: string;
  status?: DeliveryStatus | null;
  failed?: boolean;
}

export function VoiceBubble(props: VoiceBubbleProps) {
  const { id, playsAs, url, durationSec, waveform, label, own, time, status, failed } = props;
  const { c } = useTheme();
  const { t, lang } = useI18n();
  const rm = useRm();
  const side = useSide();
  const { bg, fg } = useBubbleColors(own);
  const box = useBubbleBox(own, failed);
  const showError = useApiErrorToast();
  const toast = useToast();

  const key = playsAs ?? id;
  const playing = useVoicePlayback((now) => now.id === key && now.playing);
  const position = useVoicePlayback((now) => (now.id === key ? now.time : 0));
  const playhead = Math.min(
    BARS - PULSE_DELAYS.length,
    Math.floor((position / Math.max(1, durationSec)) * BARS),
  );
  function toggle() {
    if (playing || !url) return pauseVoice();
    toast.endComplaint();
    playVoice(key, url, () => showError(null));
  }

  const [ground, mark] = own ? [fg, bg] : [c.inkButton, c.onInkButton];

  return (
    <View
      testID={`j5-voice-${id}`}
      accessibilityLabel={label}
      style={[styles.bubble, box, { alignSelf: own ? side.mine : side.theirs }]}
    >
      <View style={styles.row}>
        <PressableScale
          testID={url ? `j5-voice-play-${id}` : `j5-voice-wait-${id}`}
          accessibilityLabel={t(playing ? 'j5.voice.pause' : 'j5.voice.play')}
          disabled={!url}
          hitSlop={2}
          onPress={toggle}
          style={[styles.button, { backgroundColor: ground, opacity: url ? 1 : 0.4 }]}
        >
          {!url ? (
            <PendingRing size={18} color={mark} />
          ) : playing ? (
            <Icon as={PauseIcon} size={18} color={mark} weight="fill" />
          ) : (
            <PlayGlyph size={18} color={mark} />
          )}
        </PressableScale>
        <Bars waveform={waveform} color={fg} playhead={playing && !rm ? playhead : null} />
        <View aria-hidden style={styles.length}>
          <Ticking v="meta" color={fg}>
            {duration(playing || position > 0 ? position : durationSec, lang)}
          </Ticking>
        </View>
      </View>
      <TimeLine time={time} status={failed ? null : status} color={fg} />
    </View>
  );
}

interface BarsProps extends Pick<VoiceBubbleProps, 'waveform'> {
  color: string;
  playhead: number | null;
}

function Bars({ waveform, color, playhead }: BarsProps) {
  return (
    <View aria-hidden style={styles.bars}>
      {barHeights(waveform).map((height, i) => {
        const look = [styles.bar, { height, backgroundColor: color }];
        const animationDelay = playhead === null ? undefined : PULSE_DELAYS[i - playhead];
        if (animationDelay === undefined) return <View key={i} style={look} />;
        return <Animated.View key={i} style={[look, PULSE, { animationDelay }]} />;
      })}
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: { width: 250, paddingHorizontal: 12, paddingTop: 10, paddingBottom: 6 },
  row: { flexDirection: 'row', alignItems: 'center', gap: 10 },
  button: { width: 40, height: 40, borderRadius: 20, alignItems: 'center', justifyContent: 'center' },
  bars: {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    gap: 2.5,
    height: 28,
    opacity: 0.85,
    overflow: 'hidden',
  },
  bar: { width: 3, borderRadius: 1.5 },
  length: { opacity: 0.75 },
});
