import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { ApiError } from '@/core/errors';
import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { APPEAL_MAX, type Restriction } from '@/core/wire/restriction';
import { useI18n } from '@/i18n/use-i18n';
import { dismissKeyboard } from '@/platform/view/keyboard';
import { useOwnBack } from '@/shell/use-hardware-back';
import { useUnfinished } from '@/shell/use-unfinished';
import { Card } from '@/ui/Card';
import { Button } from '@/ui/controls/Button';
import { NoteField } from '@/ui/fields/NoteField';
import { DG } from '@/ui/glyphs/glyphs';
import { Icon } from '@/ui/Icon';
import { OutOfReach } from '@/ui/OutOfReach';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { FormScreen } from '@/ui/page-scaffolds';
import { Txt } from '@/ui/Txt';
import { useSingleFlight } from '@/ui/use-single-flight';

import { ScreenshotRow, useScreenshot } from '../help/ScreenshotRow';
import { reasonText } from './reason-text';
import { newIdempotencyKey, sendAppeal } from './restriction-api';

interface AppealFormProps {
  restriction: Restriction;
  onClose: () => void;
}

/** Where the form keeps what it holds. */
export const APPEAL = 'appeal';

interface Draft {
  text: string;
  /** The name of its file. */
  screenshot: string | null;
  key: string;
}

/** The member's one request for a second look. */
export function AppealForm({ restriction, onClose }: AppealFormProps) {
  const { t } = useI18n();
  const showError = useApiErrorToast();
  const { busy, run } = useSingleFlight();
  const [newKey] = useState(newIdempotencyKey);
  const empty = { text: '', screenshot: null, key: newKey };
  const [draft, setDraft, handOver] = useUnfinished<Draft>(APPEAL, empty, null);
  const screenshot = useScreenshot(APPEAL, draft.screenshot, (name) =>
    setDraft((now) => ({ ...now, screenshot: name })),
  );
  const message = draft.text.trim();

  // While it is on its way, leaving would lose it to a failure.
  const close = () => {
    if (!busy) onClose();
  };
  useOwnBack(close);

  function sent() {
    handOver();
    onClose();
  }
  function failed(error: unknown) {
    showError(error);
    // Another appeal stands already, or it has been decided on.
    if (!(error instanceof ApiError) || error.status !== 409) return;
    void queryClient.invalidateQueries({ queryKey: keys.account.restriction });
    onClose();
  }
  const send = () => {
    dismissKeyboard();
    run(() => sendAppeal(message, screenshot.picked, draft.key).then(sent, failed));
  };

  return (
    <FormScreen
      title={t('j7.u.restricted.appeal')}
      testID="appeal-form"
      onBack={close}
      footer={
        <>
          <Txt v="meta" color="fg3" align="center">
            {t('j7.u.restricted.formNote')}
          </Txt>
          <Button
            label={t('j7.u.restricted.send')}
            disabled={!busy && (!message || screenshot.picking)}
            loading={busy}
            onPress={send}
            testID="appeal-send"
          />
        </>
      }
    >
      <OutOfReach when={busy} style={styles.form}>
        <Card edged gap={4}>
          <View style={styles.about}>
            <Icon as={DG.help} size={14} color="fg3" />
            <Txt v="meta" color="fg3">
              {t('j7.u.restricted.cardLabel')}
            </Txt>
          </View>
          <Txt v="rowLabelStrong">
            {t(reasonText(restriction.reasonCategory, 'reasonTitle') ?? 'j7.u.restricted.reasonTitleNone')}
          </Txt>
        </Card>
        <View style={styles.part}>
          <View>
            <Txt v="hint" color="fg3">
              {t('j7.u.restricted.yourSide')}
            </Txt>
            <Txt v="hint" color="fg3">
              {t('j7.u.restricted.whatToKnow')}
            </Txt>
          </View>
          <NoteField
            value={draft.text}
            onChangeText={(text) => setDraft((now) => ({ ...now, text }))}
            maxLength={APPEAL_MAX}
            minHeight={146}
            label={t('j7.u.restricted.whatToKnow')}
            testID="appeal-message"
          />
        </View>
        <ScreenshotRow screenshot={screenshot} label={t('j7.u.restricted.screenshot')} />
      </OutOfReach>
    </FormScreen>
  );
}

const styles = StyleSheet.create({
  form: { gap: 16 },
  part: { gap: 8 },
  about: { flexDirection: 'row', alignItems: 'center', gap: 6 },
});
