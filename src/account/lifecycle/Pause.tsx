import { router } from 'expo-router';
import { useState } from 'react';

import { accountApi, useAccountState } from '@/core/account-api';
import { ApiError } from '@/core/errors';
import { useI18n } from '@/i18n/use-i18n';
import { FocusTarget } from '@/ui/FocusTarget';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { PageScreen } from '@/ui/page-scaffolds';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { SwitchRow } from '@/ui/rows/SwitchRow';
import { useOnceInFront } from '@/ui/use-once-in-front';

import { DeleteDialog } from './DeleteDialog';

export function Pause() {
  const { t } = useI18n();
  const showError = useApiErrorToast();
  const account = useAccountState().data;
  const [wanted, setWanted] = useState<boolean | null>(null);
  const [asking, setAsking] = useState(false);
  const [scheduled, setScheduled] = useState(false);
  const paused = wanted ?? account?.paused ?? false;

  async function refused(error: unknown) {
    if (!(error instanceof ApiError && error.code === 'deletion_scheduled')) throw error;
    // Without the date the delete screen would send the member straight back.
    await accountApi.readAgain();
    setScheduled(true);
  }

  function change(value: boolean) {
    if (wanted !== null) return;
    setWanted(value);
    void accountApi
      .pause(value)
      .catch(refused)
      .catch(showError)
      .finally(() => setWanted(null));
  }

  useOnceInFront(scheduled, () => router.replace('/settings/delete'));

  return (
    <>
      <PageScreen title={t('j7.pause.title')} coralDot testID="pause">
        <FocusTarget id="pause" bleed={12} radius={12}>
          <SwitchRow
            label={t('j7.pause.switch')}
            sub={t('j7.pause.sub')}
            value={paused}
            onValueChange={change}
            disabled={!account || wanted !== null}
            dim={false}
            testID="pause-switch"
          />
        </FocusTarget>
        {/* Out by the row's own padding, so that the labels line up. */}
        <FocusTarget id="delete" radius={12} style={{ marginHorizontal: -14 }}>
          <SettingsRow
            label={t('j7.u.pause.deleteRow')}
            onPress={() => setAsking(true)}
            last
            testID="pause-delete"
          />
        </FocusTarget>
      </PageScreen>
      <DeleteDialog
        open={asking}
        onClose={() => setAsking(false)}
        onPauseInstead={() => !paused && change(true)}
      />
    </>
  );
}
