import { useRouter } from 'expo-router';
import { VideoCameraIcon } from 'phosphor-react-native/src/icons/VideoCamera';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { GlanceAvatar } from '@/ui/atoms/GlanceAvatar';
import { VerifiedBadge } from '@/ui/atoms/VerifiedBadge';
import { BackButton } from '@/ui/controls/headers';
import { IconButton } from '@/ui/controls/IconButton';
import { DG } from '@/ui/glyphs/glyphs';
import { PressableScale } from '@/ui/PressableScale';
import { Hairline } from '@/ui/rows/Hairline';
import { Txt } from '@/ui/Txt';

import { useStartCall } from '../calls/use-start-call';
import { FlagButton } from './FlagButton';
import { useThreadScope } from './thread-scope';

export function ThreadHeader() {
  const { t, lang } = useI18n();
  const router = useRouter();
  const { top } = useSafeAreaInsets();
  const { detail, peer, name, closed } = useThreadScope();
  const { startCall, consentSheet } = useStartCall();

  return (
    <View style={[styles.bar, { paddingTop: top + 4 }]}>
      <BackButton testID="j5-back" />
      <PressableScale
        testID="j5-peer"
        accessibilityLabel={listed(lang, name, peer?.verified && t('common.verified'))}
        onPress={() =>
          peer && router.push({ pathname: '/person/[id]', params: { id: peer.id, readonly: '1' } })
        }
        style={styles.peer}
      >
        <GlanceAvatar box={48} source={peer?.photoUrl} />
        <Txt size={15} lh={23} weight={700} numberOfLines={1} accessibilityRole="header" style={styles.name}>
          {name}
        </Txt>
        {peer?.verified && <VerifiedBadge size={14} label={null} />}
      </PressableScale>
      {detail && !closed && (
        <>
          <IconButton
            testID="j5-video"
            icon={VideoCameraIcon}
            label={t('j5.thread.video')}
            color="fg2"
            onPress={() => startCall('video')}
          />
          <IconButton
            testID="j5-call"
            icon={DG.phone}
            label={t('j5.thread.call')}
            color="fg2"
            onPress={() => startCall('voice')}
          />
        </>
      )}
      <FlagButton />
      <Hairline />
      {consentSheet}
    </View>
  );
}

const styles = StyleSheet.create({
  bar: { flexDirection: 'row', alignItems: 'center', paddingHorizontal: 16, paddingBottom: 6 },
  peer: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: 6, marginEnd: 'auto' },
  name: { flexShrink: 1, marginStart: 2 },
});
