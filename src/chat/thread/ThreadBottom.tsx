import { useEffect, useRef, useState, type ComponentProps } from 'react';
import { StyleSheet, View, type TextInput } from 'react-native';

import { outbox } from '@/core/chat/outbox';
import type { Media } from '@/core/chat/outbox-queue';
import { useI18n } from '@/i18n/use-i18n';
import { useVerifyGate } from '@/identity/use-verify-gate';
import { feedback } from '@/ui/feedback';
import { Footer } from '@/ui/Footer';
import { focusWithKeyboard } from '@/ui/keyboard-focus';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { Composer } from '../composer/Composer';
import { useComposerGap } from '../composer/composer-look';
import { shownState } from '../data/items';
import { sendMedia } from '../data/uploads';
import { useTypingSignal } from '../data/use-live-thread';
import { sendText } from '../data/use-unsent';
import { BirthdayPanel, GameSheets } from './games';
import { Icebreakers } from './Icebreakers';
import { useThreadScope, useThreadState } from './thread-scope';
import { useAttachments } from './use-attachments';

export const ThreadBottom = () => (useThreadScope().closed ? <ClosedBar /> : <Writing />);

function ClosedBar() {
  const { c } = useTheme();
  const { t } = useI18n();
  const { detail } = useThreadScope();
  return (
    <Footer style={{ paddingBottom: useComposerGap() }}>
      <View testID="j5-closed-bar" style={[styles.closed, { backgroundColor: c.raised }]}>
        <Txt size={13.5} lh={21} color="fg3" align="center">
          {t(shownState(detail) === 'blocked' ? 'j5.blocked.bar' : 'j5.ended.bar')}
        </Txt>
      </View>
    </Footer>
  );
}

/** All that the member can put into the conversation. */
function Writing() {
  const { threadId, detail, state } = useThreadScope();
  const gate = useVerifyGate();
  const gap = useComposerGap();
  const [height, setHeight] = useState(58);
  const guarded = (action: () => void) => gate.guard('message', action);

  function sendDraft() {
    const { draft, draftFrom } = state.getState();
    if (draftFrom) outbox.remove(draftFrom);
    sendText(threadId, draft);
    state.setState({ draft: '', draftFrom: null, wrote: true, note: null });
  }

  function sendFile(media: Media) {
    feedback('send');
    sendMedia(threadId, media);
  }

  const onGame = detail && (() => state.setState({ gameSheet: 'picker' }));
  const attachments = useAttachments({ threadId, bottom: height + gap, guarded, onSend: sendFile, onGame });

  return (
    <>
      <Footer style={{ flexShrink: 1, paddingBottom: gap }}>
        <BirthdayPanel />
        <Icebreakers />
        <DraftComposer
          onSend={() => guarded(sendDraft)}
          onRecorded={(voice) => guarded(() => sendFile({ ...voice, kind: 'voice' }))}
          attachOpen={attachments.menuOpen}
          onAttach={attachments.toggleAttach}
          onHeight={setHeight}
        />
      </Footer>
      {attachments.overlays}
      <GameSheets onBack={attachments.toggleAttach} />
      {gate.sheet}
    </>
  );
}

/** The only part that a typed letter redraws. */
function DraftComposer(props: Omit<ComponentProps<typeof Composer>, 'value' | 'onChangeText' | 'ref'>) {
  const { threadId, state } = useThreadScope();
  const draft = useThreadState((now) => now.draft);
  const tellTyping = useTypingSignal(threadId);
  const field = useRef<TextInput>(null);

  useEffect(
    () =>
      state.subscribe((now, before) => now.focusAsks > before.focusAsks && focusWithKeyboard(field.current)),
    [state],
  );

  function type(text: string) {
    state.setState(({ draftFrom }) => ({ draft: text, draftFrom: text.trim() ? draftFrom : null }));
    if (text) tellTyping();
  }

  return <Composer {...props} ref={field} value={draft} onChangeText={type} />;
}

const styles = StyleSheet.create({
  closed: { minHeight: 48, justifyContent: 'center', marginTop: 10, marginHorizontal: 16, borderRadius: 16 },
});
