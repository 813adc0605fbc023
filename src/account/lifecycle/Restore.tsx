import { useEffect } from 'react';

import { useAccountState } from '@/core/account-api';
import { useI18n } from '@/i18n/use-i18n';
import { goToAnchor, markRestoreShown } from '@/shell/anchor';
import { markLanded } from '@/shell/boot-state';
import { land } from '@/shell/navigate';
import { ResultBlock } from '@/ui/accents/ResultBlock';
import { feedback } from '@/ui/feedback';
import { Screen } from '@/ui/Screen';
import { useOnceInFront } from '@/ui/use-once-in-front';
import { useSingleFlight } from '@/ui/use-single-flight';

const enter = () =>
  goToAnchor().catch(() => {
    land('/profile');
    markLanded('/profile');
  });

/** Greets a member whose deletion was called off. A browser's address brings others here too, who go on at once. */
export function Restore() {
  const { t } = useI18n();
  const account = useAccountState();
  const restoredAt = account.data?.restoredAt ?? null;
  const { busy, run } = useSingleFlight();

  useEffect(() => {
    if (!restoredAt) return;
    feedback('success');
    markRestoreShown(restoredAt);
  }, [restoredAt]);
  useOnceInFront(!restoredAt && !account.isPending, () => void enter());

  if (!restoredAt) return <Screen testID="restore-check">{null}</Screen>;
  return (
    <Screen testID="restore">
      <ResultBlock
        tone="success"
        title={t('j7.restore.title')}
        body={t('j7.restore.body')}
        action={{
          label: t('j7.restore.continue'),
          loading: busy,
          onPress: () => run(enter),
          testID: 'restore-continue',
        }}
      />
    </Screen>
  );
}
