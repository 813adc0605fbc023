import { useRouter } from 'expo-router';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import type { Thread } from '@/core/wire/chat';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { useNoticeRowDot } from '@/notifications/dots';
import { threadHref } from '@/shell/thread-href';
import { GlanceAvatar } from '@/ui/atoms/GlanceAvatar';
import { StatusPill } from '@/ui/atoms/StatusPill';
import { VerifiedBadge } from '@/ui/atoms/VerifiedBadge';
import { D, rise, useRm } from '@/ui/motion';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { LastLine } from './LastLine';
import { useLineText } from './use-line-text';

interface ConversationRowProps {
  thread: Thread;
  /** It has just turned up. */
  arrived: boolean;
  raised: boolean;
  /** Its dot of a new match is the screen's one accent. */
  coral: boolean;
}

export function ConversationRow({ thread, arrived, raised, coral }: ConversationRowProps) {
  const { c } = useTheme();
  const { t, lang } = useI18n();
  const rm = useRm();
  const router = useRouter();
  const { id, peer, verified, hasUnread, yourMove, newMutual } = thread;
  const noticed = useNoticeRowDot('home', `thread:${id}`);

  const line = useLineText(thread);
  const status = hasUnread
    ? 'j5.list.unread'
    : noticed
      ? 'j9.route.newNotice'
      : yourMove && 'j5.list.yourTurn';
  const spoken = [peer.firstName, verified && t('common.verified'), line, status && t(status)];

  return (
    <Animated.View entering={arrived ? rise(rm, { dy: -8 }) : undefined}>
      <PressableScale
        testID={`j5-row-${id}`}
        accessibilityLabel={listed(lang, ...spoken)}
        onPress={() => router.navigate(threadHref(id))}
        style={[styles.row, raised && { backgroundColor: c.raised }]}
      >
        <GlanceAvatar
          box={58}
          source={peer.photoUrl}
          delay={arrived ? D.base : 0}
          newMutual={newMutual && (coral || 'ink')}
        />
        <View style={styles.words}>
          <View style={styles.nameLine}>
            <Txt v="rowLabel" weight={hasUnread ? 700 : 600} numberOfLines={1} style={styles.name}>
              {peer.firstName}
            </Txt>
            {verified && <VerifiedBadge size={14} label={null} />}
          </View>
          <LastLine thread={thread} color={hasUnread ? 'fg' : 'fg2'} />
        </View>
        {hasUnread || noticed ? (
          <View
            testID={noticed ? `j5-row-${id}-dot` : undefined}
            style={[styles.dot, { backgroundColor: c.fg }]}
          />
        ) : (
          yourMove && <StatusPill kind="yourTurn" label={t('j5.list.yourTurn')} style={styles.pill} />
        )}
      </PressableScale>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: 12, padding: 8, borderRadius: 18 },
  words: { flex: 1 },
  nameLine: { flexDirection: 'row', alignItems: 'center', gap: 6 },
  name: { flexShrink: 1 },
  dot: { width: 8, height: 8, marginEnd: 4, borderRadius: 4 },
  pill: { alignSelf: 'center' },
});
