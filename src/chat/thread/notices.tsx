import { useRouter } from 'expo-router';
import { VideoCameraIcon } from 'phosphor-react-native/src/icons/VideoCamera';
import { StyleSheet, useWindowDimensions, View } from 'react-native';

import { useHint } from '@/core/hints';
import { CALL_UNLOCK_MESSAGES_EACH, type ThreadDetail } from '@/core/wire/chat';
import { useI18n } from '@/i18n/use-i18n';
import { reportHref } from '@/safety/report-links';
import { Mark } from '@/ui/brand';
import { useSide } from '@/ui/bubbles/bubble-look';
import { ArcLoader } from '@/ui/controls/loaders';
import { DG } from '@/ui/glyphs/glyphs';
import { PrivacyGlyph } from '@/ui/glyphs/small-glyphs';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useKeyboardHeight } from '@/ui/use-keyboard-height';

import type { LockNote } from '../data/items';
import { NoteCard } from './NoteCard';
import { rememberFine } from './safety-marks';
import { useThreadScope } from './thread-scope';

/** In less height, above a small phone's keyboard, the notice would leave no room for the messages. */
const ROOMY = 480;

export function FirstNotice() {
  const { t } = useI18n();
  const room = useWindowDimensions().height - useKeyboardHeight();
  const { detail, closed } = useThreadScope();
  const { show, dismiss } = useHint('chat.first_notice');
  if (!show || closed || !detail?.firstConversation || room < ROOMY) return null;
  return (
    <NoteCard
      testID="j5-first-notice"
      title={t('j5.first.title')}
      body={t('j5.first.body')}
      onDismiss={dismiss}
      style={styles.first}
    />
  );
}

export function IntroTile() {
  const { c } = useTheme();
  return (
    <View aria-hidden style={[styles.intro, { backgroundColor: c.well }]}>
      <Mark size={56} label={null} coralDot={false} tint={c.fg3} />
    </View>
  );
}

/** Under a received message that may have hurt. */
export function BotherNotice({ messageId, peerId }: { messageId: string; peerId: string }) {
  const { t } = useI18n();
  const router = useRouter();
  const { name, state } = useThreadScope();
  const report = () => router.push(reportHref(peerId, { messageId, entry: 'thread', name }));
  function fine() {
    rememberFine(messageId);
    state.setState((now) => ({ fine: [...now.fine, messageId] }));
  }
  return (
    <NoteCard
      testID={`j5-bother-${messageId}`}
      body={t('j5.bother.text')}
      actions={[
        { label: t('j5.bother.report'), onPress: report, testID: 'j5-bother-report' },
        { label: t('j5.bother.fine'), onPress: fine, testID: 'j5-bother-fine' },
      ]}
    />
  );
}

export function TipNotice() {
  const { t } = useI18n();
  return <NoteCard testID="j5-tip" advice title={t('j5.tip.title')} body={t('j5.tip.body')} />;
}

/** How far the two are from a call. */
export function LockNotice({ note, detail: { call, video } }: { note: LockNote; detail: ThreadDetail }) {
  const { t } = useI18n();
  const { name } = useThreadScope();
  if (note === 'video') {
    return (
      <NoteCard
        testID="j5-video-lock"
        icon={VideoCameraIcon}
        title={t('j5.video.title')}
        body={t('j5.video.body', { mine: video.mine, theirs: video.theirs, name })}
        bodySize={12.5}
      />
    );
  }
  const [mine, theirs] = [call.mineNeeded, call.theirsNeeded].map(
    (needed) => CALL_UNLOCK_MESSAGES_EACH - needed,
  );
  return (
    <NoteCard
      testID="j5-voice-lock"
      icon={DG.phone}
      title={t('j5.voiceLock.title')}
      body={t('j5.voiceLock.body', { mine, theirs, name })}
    />
  );
}

export function ReceiptsHint() {
  const { t } = useI18n();
  const router = useRouter();
  const side = useSide();
  return (
    <View testID="j5-receipts-hint" style={[styles.receipts, { alignSelf: side.mine }]}>
      <Txt v="meta" color="fg3">{`${t('j5.thread.receiptsOn')} ·`}</Txt>
      <PressableScale accessibilityRole="link" hitSlop={10} onPress={() => router.push('/safety/privacy')}>
        <Txt v="meta" color="fg3" style={styles.link}>
          {t('j5.thread.settings')}
        </Txt>
      </PressableScale>
    </View>
  );
}

/** What came here is still to be read. */
export function GapRow() {
  const { t } = useI18n();
  return (
    <View testID="j5-gap" style={styles.gap}>
      <ArcLoader size={28} label={t('common.loading')} />
    </View>
  );
}

export function EndedLine() {
  const { t } = useI18n();
  return (
    <Txt testID="j5-ended" size={13} color="fg3" align="center" style={styles.ended}>
      {t('j5.ended.line')}
    </Txt>
  );
}

export function BlockedNotice() {
  const { t } = useI18n();
  return (
    <View testID="j5-blocked" style={styles.blocked}>
      <PrivacyGlyph width={32} color="fg2" />
      <Txt size={14} lh={22} weight={600} align="center">
        {t('j5.blocked.title')}
      </Txt>
      <Txt size={13} lh={20} color="fg3" align="center">
        {t('j5.blocked.body')}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  first: { marginTop: 10, marginBottom: 6 },
  intro: {
    width: 120,
    height: 120,
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    marginBottom: 6,
    borderRadius: 18,
  },
  receipts: { flexDirection: 'row', gap: 4, marginTop: -4 },
  link: { textDecorationLine: 'underline' },
  gap: { alignItems: 'center', paddingVertical: 8 },
  ended: { marginVertical: 14 },
  blocked: { alignItems: 'center', gap: 10, marginVertical: 18 },
});
