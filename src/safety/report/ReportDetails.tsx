import { router, useIsFocused, useNavigation } from 'expo-router';
import { PaperclipIcon } from 'phosphor-react-native/src/icons/Paperclip';
import { useEffect, useRef, useState } from 'react';
import { View } from 'react-native';

import { track } from '@/core/analytics';
import { REPORT_NOTE_MAX, type ReportResult } from '@/core/wire/safety';
import { useI18n } from '@/i18n/use-i18n';
import { dismissKeyboard } from '@/platform/keyboard';
import { Button } from '@/ui/controls/Button';
import { NoteField } from '@/ui/fields/NoteField';
import { DG } from '@/ui/glyphs/glyphs';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useToast } from '@/ui/overlay/use-toast';
import { LoadingOverlay } from '@/ui/states/LoadingOverlay';
import { useOnceInFront } from '@/ui/use-once-in-front';
import { useSingleFlight } from '@/ui/use-single-flight';

import { afterBlock } from '../block-change';
import { Intro, J6FormScreen, J6SwitchRow } from '../kit';
import { nextHref, offersAttach } from '../report-links';
import { safetyApi } from '../safety-api';
import { reportRequest, type ReportForm } from './report-request';
import { useReportFlow } from './use-report-flow';

export function ReportDetails() {
  const { t } = useI18n();
  const toast = useToast();
  const showError = useApiErrorToast();
  const navigation = useNavigation();
  const focused = useIsFocused();
  const { id, flow } = useReportFlow();
  const { busy, run } = useSingleFlight();
  const [form, setForm] = useState<ReportForm>({ note: '', attach: true, alsoBlock: true });
  const [result, setResult] = useState<ReportResult>();

  // The toast's "Try again" sends the form as it is by then, not as it was.
  const latest = useRef(form);
  useEffect(() => {
    latest.current = form;
  }, [form]);

  useOnceInFront(!!result, () => {
    dismissKeyboard();
    router.replace(nextHref(id, 'submitted', flow, { sla: result?.slaHours }));
  });

  async function report() {
    const request = reportRequest(flow, latest.current);
    const answer = await safetyApi.report(id, request);
    track('report_submit', { reason: flow.priority ? 'unsafe' : request.reason });
    if (answer.blocked) afterBlock(id);
    setResult(answer);
    // Whoever has gone back meanwhile still learns that it arrived.
    if (!navigation.isFocused()) toast.show({ kind: 'success', text: t('j6.submitted.title') });
  }

  function send() {
    run(() => report().catch((error) => showError(error, send)));
  }

  return (
    <J6FormScreen
      title={t('j6.details.title')}
      testID="report-details"
      footer={
        <Button kind="ink" label={t('j6.details.send')} loading={busy} onPress={send} testID="report-send" />
      }
    >
      <LoadingOverlay visible={busy && focused} />
      <Intro>{t('j6.details.intro')}</Intro>
      <NoteField
        value={form.note}
        onChangeText={(note) => setForm({ ...form, note })}
        maxLength={REPORT_NOTE_MAX}
        minHeight={170}
        counter={false}
        focusEdge
        label={t('j6.details.title')}
        testID="report-note"
      />
      <View style={{ marginTop: -12 }}>
        {offersAttach(flow) && (
          <J6SwitchRow
            icon={PaperclipIcon}
            label={t('j6.details.attach')}
            sub={t('j6.details.attachSub')}
            value={form.attach}
            onValueChange={(attach) => setForm({ ...form, attach })}
            padTop={25}
            testID="report-attach"
          />
        )}
        {!flow.blocked && (
          <J6SwitchRow
            icon={DG.block}
            label={t('j6.details.block')}
            sub={t('j6.details.blockSub')}
            value={form.alsoBlock}
            onValueChange={(alsoBlock) => setForm({ ...form, alsoBlock })}
            padTop={25}
            testID="report-also-block"
          />
        )}
      </View>
    </J6FormScreen>
  );
}
