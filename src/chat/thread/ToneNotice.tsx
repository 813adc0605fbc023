import { StyleSheet, View } from 'react-native';

import { outbox, type OutboxItem } from '@/core/chat/outbox';
import { genderKey } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';

import { OutboxBubble } from '../bubbles/OutboxBubble';
import { sendText } from '../data/use-unsent';
import { NoteCard } from './NoteCard';
import { useThreadScope, useThreadState } from './thread-scope';

/** The service has held a text back: it may upset. Unless the text stands in the composer, it stands here. */
export function ToneNotice({ item }: { item: OutboxItem }) {
  const { t } = useI18n();
  const { threadId, detail, state } = useThreadScope();
  const inDraft = useThreadState(({ draftFrom }) => draftFrom === item.id);

  function edit() {
    outbox.remove(item.id);
    state.setState(({ draft, focusAsks }) => ({
      draft: inDraft ? draft : `${item.body}\n${draft}`.trim(),
      draftFrom: null,
      focusAsks: focusAsks + 1,
    }));
  }

  function send() {
    outbox.remove(item.id);
    sendText(threadId, inDraft ? state.getState().draft : item.body, true);
    if (inDraft) state.setState({ draft: '', draftFrom: null });
  }

  return (
    <View style={styles.stack}>
      {!inDraft && <OutboxBubble item={item} />}
      <NoteCard
        testID="j5-tone"
        body={t(`j5.tone.text.${genderKey(detail?.peer.gender)}`)}
        actions={[
          { label: t('j5.tone.edit'), onPress: edit, primary: true, testID: 'j5-tone-edit' },
          { label: t('j5.tone.send'), onPress: send, testID: 'j5-tone-send' },
        ]}
      />
    </View>
  );
}

const styles = StyleSheet.create({ stack: { gap: 8 } });
