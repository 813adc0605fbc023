import { StyleSheet, View } from 'react-native';

import { MessageText } from '@/chat/bubbles/MessageText';
import { TimeLine } from '@/chat/bubbles/TimeLine';
import type { SupportMessage } from '@/core/wire/support';
import { firstStrong } from '@/i18n/bidi';
import { listed } from '@/i18n/listed';
import { dayLabel, daysBack } from '@/i18n/time-labels';
import { useI18n } from '@/i18n/use-i18n';
import { useBubbleBox, useBubbleColors, useSide } from '@/ui/bubbles/bubble-look';
import { ArcLoader } from '@/ui/controls/loaders';
import { clockTime } from '@/ui/format-time';
import { Picture } from '@/ui/Photo';
import { Txt } from '@/ui/Txt';
import { useNow } from '@/ui/use-now';

export function SupportBubble({ message }: { message: SupportMessage }) {
  const { t, lang } = useI18n();
  const { author, authorName, body, attachment, createdAt } = message;
  const own = author === 'user';
  const side = useSide();
  const box = useBubbleBox(own);
  const { fg } = useBubbleColors(own);
  const now = useNow();
  // Weeks may lie between two messages.
  const day = daysBack(createdAt, now) > 0 && dayLabel(createdAt, now, lang);
  const firstName = authorName?.trim().split(/\s/, 1)[0];
  return (
    <View
      testID={`support-${author}`}
      style={[styles.bubble, box, { alignSelf: own ? side.mine : side.theirs }]}
    >
      {attachment && (
        <Picture
          source={attachment.url}
          accessible
          accessibilityLabel={t('j7.u.ticket.screenshotAdded')}
          contentFit="cover"
          style={styles.picture}
        />
      )}
      <MessageText text={body} size={16} lh={29.6} color={fg} />
      {!own && (
        <Txt v="meta" color={fg} style={styles.quiet}>
          {firstName ? t('j7.ticket.signature', { name: firstName }) : t('j7.u.ticket.signatureTeam')}
        </Txt>
      )}
      <TimeLine
        time={listed(lang, day, clockTime(createdAt, lang))}
        status={own ? 'sent' : null}
        color={fg}
      />
    </View>
  );
}

export function SendingLine({ body }: { body: string }) {
  const { t } = useI18n();
  const side = useSide();
  return (
    <View
      accessible
      accessibilityLabel={t('j7.support.sending')}
      testID="support-sending"
      style={[styles.sending, { alignSelf: side.mine }]}
    >
      <ArcLoader size={16} appearAfter={0} />
      <Txt size={14} color="fg2" writing={firstStrong(body) ?? undefined} style={styles.pending}>
        {body}
      </Txt>
    </View>
  );
}

const styles = StyleSheet.create({
  bubble: { gap: 4, maxWidth: '82%', paddingHorizontal: 14, paddingVertical: 8 },
  picture: { width: 200, height: 260, marginVertical: 4, borderRadius: 10 },
  quiet: { opacity: 0.7 },
  sending: { flexDirection: 'row', alignItems: 'center', gap: 8, maxWidth: '82%' },
  pending: { flexShrink: 1 },
});
