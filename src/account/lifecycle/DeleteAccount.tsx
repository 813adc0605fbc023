import { router } from 'expo-router';
import { useState } from 'react';
import Animated from 'react-native-reanimated';

import { accountApi, useAccountState } from '@/core/account-api';
import type { AccountState } from '@/core/wire/registration';
import { useI18n } from '@/i18n/use-i18n';
import { markRestoreShown } from '@/shell/anchor';
import { Card } from '@/ui/Card';
import { Button } from '@/ui/controls/Button';
import { longDate } from '@/ui/format-time';
import { rise, useRm } from '@/ui/motion';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { PageScreen } from '@/ui/page-scaffolds';
import { Txt } from '@/ui/Txt';
import { useOnceInFront } from '@/ui/use-once-in-front';
import { useSingleFlight } from '@/ui/use-single-flight';

/** For as long as the account is about to be deleted: tells when, and offers to keep it. */
export function DeleteAccount() {
  const { t, lang } = useI18n();
  const rm = useRm();
  const showError = useApiErrorToast();
  const dueAt = useAccountState().data?.deletionDueAt;
  const { busy, run } = useSingleFlight();
  const [kept, setKept] = useState(false);

  function restored(state: AccountState) {
    setKept(true);
    markRestoreShown(state.restoredAt);
  }

  useOnceInFront(kept, () => router.replace('/settings/restore'));
  useOnceInFront(dueAt === null && !kept && !busy, () => router.replace('/settings/pause'));

  return (
    <PageScreen
      title={t('j7.delete.title')}
      coralDot
      scroll={false}
      testID="delete-account"
      footer={
        <Button
          kind="ink"
          label={t('j7.delete.keep')}
          loading={busy}
          disabled={!dueAt}
          onPress={() => run(() => accountApi.restore().then(restored, showError))}
          testID="delete-keep"
        />
      }
    >
      {dueAt && (
        <Animated.View entering={rise(rm)}>
          <Card edged gap={6}>
            <Txt size={16} weight={700} accessibilityRole="header">
              {t('j7.delete.scheduled', { date: longDate(dueAt, lang, { year: false }) })}
            </Txt>
            <Txt size={14} color="fg2">
              {t('j7.delete.scheduledBody')}
            </Txt>
          </Card>
        </Animated.View>
      )}
    </PageScreen>
  );
}
