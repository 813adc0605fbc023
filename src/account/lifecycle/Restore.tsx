import { useEffect } from 'react';

import { useI18n } from '@/i18n/use-i18n';
import { useAccountState } from '@/shell/account-api';
import { goToAnchor, markRestoreShown } from '@/shell/anchor';
import { markLanded } from '@/shell/boot-state';
import { land } from '@/shell/navigate';
import { ResultBlock } from '@/ui/accents/ResultBlock';
import { feedback } from '@/ui/feedback';
import { Screen } from '@/ui/Screen';
import { useSingleFlight } from '@/ui/use-single-flight';

const enter = () =>
  goToAnchor().catch(() => {
    land('/profile');
    markLanded('/profile');
  });

/** Greets a member whose deletion was called off. */
export function Restore() {
  const { t } = useI18n();
  const restoredAt = useAccountState().data?.restoredAt ?? null;
  const { busy, run } = useSingleFlight();

  useEffect(() => void feedback('success'), []);
  useEffect(() => markRestoreShown(restoredAt), [restoredAt]);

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
