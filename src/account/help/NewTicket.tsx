import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import {
  CONTACT,
  SUPPORT_BODY_MAX,
  SUPPORT_MEMBER_TOPICS,
  type SupportMemberTopic,
} from '@/core/wire/support';
import { useI18n } from '@/i18n/use-i18n';
import { dismissKeyboard } from '@/platform/view/keyboard';
import { useOwnBack } from '@/shell/use-hardware-back';
import { useUnfinished } from '@/shell/use-unfinished';
import { Chip } from '@/ui/atoms/Chip';
import { Card } from '@/ui/Card';
import { Button } from '@/ui/controls/Button';
import { NoteField } from '@/ui/fields/NoteField';
import { TextField } from '@/ui/fields/TextField';
import { DG } from '@/ui/glyphs/glyphs';
import { Icon } from '@/ui/Icon';
import { OutOfReach } from '@/ui/OutOfReach';
import { FormScreen } from '@/ui/page-scaffolds';
import { Txt } from '@/ui/Txt';

import { faqQuestion } from './help-index';
import { ScreenshotRow, useScreenshot } from './ScreenshotRow';
import { useSendOnce, type Unanswered } from './send-once';
import { isSendable, ticketStart, type TicketStart } from './ticket-start';
import { TOPIC_ICONS } from './topics';
import { useMemberHere } from './use-member-here';
import { useSendTicket } from './use-send-ticket';

const CONTACT_MAX = 254;

interface Draft {
  topic?: SupportMemberTopic | null;
  body: string;
  /** The name of its file. */
  screenshot: string | null;
  unanswered: Unanswered | null;
}

const EMPTY: Draft = { body: '', screenshot: null, unanswered: null };

const stay = () => {};

/** For members and, with a contact in place of the screenshot, for everybody else. */
export function NewTicket() {
  const { t } = useI18n();
  const params = useLocalSearchParams();
  const [start] = useState(() => ticketStart(params));
  const memberHere = useMemberHere();
  const place = memberHere ? 'ticket' : 'ticket.visitor';
  const [draft, setDraft, handOver] = useUnfinished<Draft>(place, EMPTY);
  // With the topic that the way here brought: next time another way may lead here.
  const change = (part: Partial<Draft>) =>
    setDraft((now) => ({ ...now, topic: now.topic ?? start.topic, ...part }));
  const { body } = draft;
  const topic = draft.topic ?? start.topic;
  const [contact, setContact] = useState('');
  const [contactWrong, setContactWrong] = useState(false);
  const screenshot = useScreenshot(place, draft.screenshot, (name) => change({ screenshot: name }));

  const { source, faqKey, errorRef } = start;
  const ready = isSendable(body) && !screenshot.picking && (memberHere || contact.trim() !== '');
  const form = ready &&
    topic && {
      request: { topic, body: body.trim(), source, faqKey, errorRef },
      screenshot: screenshot.picked,
      contact: memberHere ? null : contact.trim(),
    };
  const sendOnce = useSendOnce(draft.unanswered, (unanswered) => change({ unanswered }));
  const { send, busy } = useSendTicket(form || null, sendOnce, handOver);
  // While it is on its way, leaving would lose it to a failure.
  useOwnBack(stay, busy);

  const submit = () => {
    if (!memberHere && !CONTACT.test(contact.trim())) return setContactWrong(true);
    dismissKeyboard();
    send();
  };

  return (
    <FormScreen
      title={t('j7.ticket.newTitle')}
      testID="new-ticket"
      onBack={busy ? stay : undefined}
      footer={
        <>
          <Txt v="meta" color="fg3" align="center">
            {t('j7.ticket.note')}
          </Txt>
          <Button
            label={t('j7.ticket.send')}
            disabled={!form && !busy}
            loading={busy}
            onPress={submit}
            testID="ticket-send"
          />
        </>
      }
    >
      <OutOfReach when={busy} style={styles.form}>
        <Quote start={start} />
        <View style={styles.part}>
          <Label>{t('j7.ticket.topic')}</Label>
          <View role="radiogroup" accessibilityLabel={t('j7.ticket.topic')} style={styles.topics}>
            {SUPPORT_MEMBER_TOPICS.map((each) => (
              <Chip
                key={each}
                role="radio"
                icon={TOPIC_ICONS[each]}
                label={t(`j7.ticket.topic.${each}`)}
                selected={topic === each}
                onPress={() => change({ topic: each })}
                testID={`topic-${each}`}
              />
            ))}
          </View>
          {topic === 'data_request' && (
            <Txt v="hint" color="fg3" aria-live="polite">
              {t('j7.u.ticket.dataNote')}
            </Txt>
          )}
        </View>
        <View style={styles.part}>
          <Label>{t('j7.ticket.what')}</Label>
          <NoteField
            value={body}
            onChangeText={(text) => change({ body: text })}
            maxLength={SUPPORT_BODY_MAX}
            minHeight={146}
            label={t('j7.ticket.what')}
            testID="ticket-body"
          />
        </View>
        {memberHere ? (
          <ScreenshotRow screenshot={screenshot} label={t('j7.ticket.screenshot')} />
        ) : (
          <TextField
            ltr
            label={t('j7.u.ticket.contact')}
            value={contact}
            onChangeText={(text) => {
              setContact(text);
              setContactWrong(false);
            }}
            keyboardType="email-address"
            autoCapitalize="none"
            autoComplete="email"
            maxLength={CONTACT_MAX}
            error={contactWrong ? t('j7.u.ticket.contactInvalid') : undefined}
            reassurance={t('j7.u.ticket.contactHint')}
            testID="ticket-contact"
          />
        )}
      </OutOfReach>
    </FormScreen>
  );
}

const Label = ({ children }: { children: string }) => (
  <Txt size={13} lh={20} weight={500} color="fg2">
    {children}
  </Txt>
);

/** What the member searched for or asked before they came here. */
function Quote({ start: { quote, faqKey } }: { start: TicketStart }) {
  const { t } = useI18n();
  const question = faqKey && faqQuestion(faqKey);
  const text = quote ?? (question && t(question));
  if (!text) return null;
  return (
    <Card edged gap={4} testID="ticket-quote">
      <View style={styles.from}>
        <Icon as={faqKey ? DG.help : DG.search} size={14} color="fg3" />
        <Txt v="meta" color="fg3">
          {t(faqKey ? 'j7.ticket.fromFaq' : 'j7.ticket.fromSearch')}
        </Txt>
      </View>
      <Txt v="rowLabelStrong">{t('j7.ticket.quoted', { q: text })}</Txt>
    </Card>
  );
}

const styles = StyleSheet.create({
  form: { gap: 16 },
  part: { gap: 8 },
  topics: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  from: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
