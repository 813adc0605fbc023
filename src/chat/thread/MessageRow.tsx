import { useRef, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { REACTIONS } from '@/core/wire/interest';
import { clockTime, duration } from '@/i18n/time-labels';
import { useI18n } from '@/i18n/use-i18n';
import { useSide } from '@/ui/bubbles/bubble-look';
import { noteTrigger } from '@/ui/focus-return';
import { PressableScale } from '@/ui/PressableScale';

import { AttachedReaction } from '../bubbles/AttachedReaction';
import { OnHold, PhotoBubble } from '../bubbles/PhotoBubble';
import { TextBubble } from '../bubbles/TextBubble';
import { VoiceBubble } from '../bubbles/VoiceBubble';
import type { MessageItem } from '../data/items';
import { ownCopyOf } from '../data/uploads';
import { useThreadScope, useThreadState } from './thread-scope';

const LONG_PRESS = [{ name: 'longpress' }];

export function MessageRow({ m, own, status }: Pick<MessageItem, 'm' | 'own' | 'status'>) {
  const { t, lang } = useI18n();
  const side = useSide();
  const { closed, name, state } = useThreadScope();
  const held = useThreadState(({ fan }) => fan?.messageId === m.id);
  const time = clockTime(m.sentAt, lang);
  const common = { own, status, time };
  // Side and colour tell whose it is, but not to a screen reader.
  const spoken = (text: string) =>
    t('j5.search.hitLabel', { name: own ? t('j5.game.you') : name, text, time });
  const given = m.reactions.find(({ userId }) => userId !== m.authorId)?.reaction;
  const reaction = REACTIONS.find((known) => known === given);

  const photo = (own && ownCopyOf(m.clientId)) || m.image?.url;
  const look = m.image && !m.image.removed && photo ? () => state.setState({ photo }) : undefined;

  const bubble = m.voice ? (
    <VoiceBubble
      {...common}
      {...m.voice}
      id={m.id}
      playsAs={own ? m.clientId || m.id : m.id}
      label={spoken(`${t('j5.thread.mic')} ${duration(m.voice.durationSec, lang)}`)}
    />
  ) : m.image ? (
    <PhotoBubble {...common} id={m.id} image={{ ...m.image, url: photo ?? null }} />
  ) : (
    <TextBubble {...common} body={m.body} label={spoken(m.body)} outlined={held} fill={!own} />
  );

  return (
    <>
      {own && look ? (
        <PressableScale accessibilityRole="imagebutton" onPress={look} style={{ alignSelf: side.mine }}>
          {bubble}
        </PressableScale>
      ) : own ? (
        bubble
      ) : (
        <Received messageId={m.id} dim={closed} onPress={look}>
          {bubble}
        </Received>
      )}
      {reaction && !held && <AttachedReaction key={reaction} reaction={reaction} own={own} />}
    </>
  );
}

interface ReceivedProps {
  messageId: string;
  dim: boolean;
  onPress?: () => void;
  children: ReactNode;
}

/** Held for a moment, it opens the reactions, while the conversation is open. */
function Received({ messageId, dim, onPress, children }: ReceivedProps) {
  const side = useSide();
  const { state } = useThreadScope();
  const frame = useRef<View>(null);
  const bubble = useRef<View>(null);
  const openFan = () => {
    noteTrigger(bubble);
    frame.current?.measureInWindow((x, y, width) =>
      state.setState({ fan: { messageId, anchor: { x, y, width } } }),
    );
  };

  const onHold = { delayLongPress: 400, onLongPress: openFan };
  const reactable = { accessibilityActions: LONG_PRESS, onAccessibilityAction: openFan, ...onHold };

  return (
    <View
      ref={frame}
      collapsable={false}
      style={[styles.frame, { alignSelf: side.theirs }, dim && styles.dim]}
    >
      {dim && !onPress ? (
        children
      ) : (
        <PressableScale
          ref={bubble}
          accessibilityRole={onPress ? 'imagebutton' : 'text'}
          onPress={onPress}
          {...(!dim && reactable)}
        >
          <OnHold value={dim ? {} : onHold}>{children}</OnHold>
        </PressableScale>
      )}
    </View>
  );
}

const styles = StyleSheet.create({ frame: { maxWidth: '78%' }, dim: { opacity: 0.5 } });
