import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { feedback } from '@/ui/feedback';
import { SafetyMark } from '@/ui/glyphs/SafetyMark';
import { TextLink } from '@/ui/links';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { useTheme } from '@/ui/theme';
import { useSingleFlight } from '@/ui/use-single-flight';

import { Column } from '../Column';
import { Disc } from '../Disc';
import { Lead } from '../Lead';
import { retakeSelfie } from '../routing';
import { escalate } from '../verification-api';
import { IdentityHeader } from './IdentityHeader';

/** After two refusals: the offer of a review by a person. */
export function Human({ onClose }: { onClose: () => void }) {
  const { dark } = useTheme();
  const { t } = useI18n();
  const showError = useApiErrorToast();
  const { busy, run } = useSingleFlight();

  const send = () =>
    run(() => {
      feedback('select');
      return escalate().catch((error: unknown) => showError(error, send));
    });

  return (
    <Column
      scroll
      testID="verification-human"
      footer={
        <>
          <Button
            kind={dark ? 'ink' : 'coral'}
            label={t('j2.human.send')}
            loading={busy}
            onPress={send}
            testID="human-send"
          />
          <TextLink
            kind="underlined"
            label={t('j2.human.self')}
            onPress={retakeSelfie}
            testID="human-self"
            style={{ minHeight: 44 }}
          />
        </>
      }
    >
      <IdentityHeader onBack={onClose} coralDot={dark} />
      <Lead
        title={t('j2.human.title')}
        body={t('j2.human.body')}
        style={{ marginTop: 36 }}
        picture={
          <Disc size={90}>
            <SafetyMark width={40} />
          </Disc>
        }
      />
    </Column>
  );
}
