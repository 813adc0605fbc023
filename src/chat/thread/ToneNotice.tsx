import { outbox, type OutboxItem } from '@/core/chat/outbox';
import { useI18n } from '@/i18n/use-i18n';

import { sendText } from '../data/use-unsent';
import { genderKey } from '@/i18n/labels';
import { NoteCard } from './NoteCard';
import { useThreadScope } from './thread-scope';

/** The service has held a text back: it may upset. */
export function ToneNotice({ item }: { item: OutboxItem }) {
  const { t } = useI18n();
  const { threadId, detail, state } = useThreadScope();

  function edit() {
    outbox.remove(item.id);
    state.setState(({ draft, draftFrom, focusAsks }) => {
      const missing = draftFrom !== item.id || !draft.trim();
      return { draft: missing ? `${item.body}\n${draft}`.trim() : draft, focusAsks: focusAsks + 1 };
    });
  }

  function send() {
    outbox.remove(item.id);
    sendText(threadId, state.getState().draft.trim() || item.body, true);
    state.setState({ draft: '' });
  }

  return (
    <NoteCard
      testID="j5-tone"
      body={t(`j5.tone.text.${genderKey(detail?.peer.gender)}`)}
      actions={[
        { label: t('j5.tone.edit'), onPress: edit, primary: true, testID: 'j5-tone-edit' },
        { label: t('j5.tone.send'), onPress: send, testID: 'j5-tone-send' },
      ]}
    />
  );
}
