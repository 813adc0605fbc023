import { router, useIsFocused } from 'expo-router';
import { PaperclipIcon } from 'phosphor-react-native/src/icons/Paperclip';
import { View } from 'react-native';

import { REPORT_NOTE_MAX } from '@/core/wire/safety';
import { useI18n } from '@/i18n/use-i18n';
import { dismissKeyboard } from '@/platform/view/keyboard';
import { useUnfinished } from '@/shell/use-unfinished';
import { Button } from '@/ui/controls/Button';
import { NoteField } from '@/ui/fields/NoteField';
import { DG } from '@/ui/glyphs/glyphs';
import { FormScreen } from '@/ui/page-scaffolds';
import { LoadingOverlay } from '@/ui/states/LoadingOverlay';
import { Txt } from '@/ui/Txt';
import { useOnceInFront } from '@/ui/use-once-in-front';

import { Intro, RoomySwitchRow } from '../kit';
import { nextHref, offersAttach } from '../report-links';
import { reportRequest, type ReportForm } from './report-request';
import { useReportFlow } from './use-report-flow';
import { useSendReport } from './use-send-report';

const EMPTY: ReportForm = { note: '', attach: true, alsoBlock: true };

export function ReportDetails() {
  const { t } = useI18n();
  const focused = useIsFocused();
  const { id, flow } = useReportFlow();
  const [form, setForm, handOver] = useUnfinished(`report.${id}`, EMPTY);
  const { send, busy, kept, result } = useSendReport(id, reportRequest(flow, form));

  useOnceInFront(!!result, () => {
    dismissKeyboard();
    router.replace(nextHref(id, 'submitted', flow, { sla: result?.slaHours }));
  });

  return (
    <FormScreen
      title={t('j6.details.title')}
      testID="report-details"
      footer={
        <>
          {kept && (
            <Txt v="caption" color="fg2" align="center" aria-live="polite" testID="report-kept">
              {t('j6.details.kept')}
            </Txt>
          )}
          <Button
            kind="ink"
            label={t('j6.details.send')}
            loading={busy}
            onPress={() => {
              // What has been sent once goes by itself, however often it has to.
              handOver();
              send();
            }}
            testID="report-send"
          />
        </>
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
          <RoomySwitchRow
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
          <RoomySwitchRow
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
    </FormScreen>
  );
}
