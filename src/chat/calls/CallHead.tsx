import { VideoCameraIcon } from 'phosphor-react-native/src/icons/VideoCamera';
import { StyleSheet, View } from 'react-native';

import { duration } from '@/i18n/time-labels';
import { useI18n } from '@/i18n/use-i18n';
import { GlanceAvatar } from '@/ui/atoms/GlanceAvatar';
import { ArcLoader } from '@/ui/controls/loaders';
import { Icon } from '@/ui/Icon';
import { onPhoto, useTheme, type ColorRef } from '@/ui/theme';
import { Ticking } from '@/ui/Ticking';
import { Txt } from '@/ui/Txt';
import { useNow } from '@/ui/use-now';

import { statusKey } from './call-rules';
import type { CallControls } from './use-call';

const TICK_MS = 500;

/** Who is on the line, and how the call stands. */
export function CallHead({ controls, overVideo }: { controls: CallControls; overVideo: boolean }) {
  const { c } = useTheme();
  const { t } = useI18n();
  const { call, phase, video, local, cameraOff } = controls;
  const name = call?.peer.firstName ?? '';
  /** Below the member's own picture, if there is one. */
  const top = local && !cameraOff ? 184 : 96;

  return (
    <View style={[styles.head, { marginTop: overVideo ? 24 : top }]}>
      {!overVideo && (
        <View style={styles.face}>
          <GlanceAvatar box={160} source={call?.peer.photoUrl} />
          {phase === 'connecting' && (
            <View style={[styles.loader, { backgroundColor: c.canvas }]}>
              <ArcLoader size={44} label={t('j5.call.connecting')} appearAfter={0} />
            </View>
          )}
        </View>
      )}
      <Txt
        size={22}
        lh={34}
        weight={700}
        align="center"
        color={overVideo ? onPhoto.mark : 'fg'}
        numberOfLines={1}
        accessibilityRole="header"
      >
        {name}
      </Txt>
      {phase === 'live' && call?.answeredAt ? (
        <Clock since={Date.parse(call.answeredAt)} color={overVideo ? onPhoto.mark : 'fg2'} />
      ) : (
        <View style={styles.status}>
          {/* Answering turns the camera on. */}
          {video && phase === 'ringing' && <Icon as={VideoCameraIcon} size={18} color="fg2" />}
          <Txt testID="j5-call-status" size={14} color="fg2" align="center" aria-live="polite">
            {t(statusKey(phase, call), { name })}
          </Txt>
        </View>
      )}
    </View>
  );
}

function Clock({ since, color }: { since: number; color: ColorRef }) {
  const { lang } = useI18n();
  const now = useNow(TICK_MS);
  return (
    <Ticking testID="j5-call-status" size={14} color={color}>
      {duration((now - since) / 1000, lang, true)}
    </Ticking>
  );
}

const styles = StyleSheet.create({
  head: { alignItems: 'center', gap: 2, paddingHorizontal: 56 },
  face: { alignItems: 'center', marginBottom: 22 },
  loader: { position: 'absolute', bottom: -14, borderRadius: 22 },
  status: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
