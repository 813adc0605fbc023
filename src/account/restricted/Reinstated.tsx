import { hashKey } from '@tanstack/react-query';

import { queryClient } from '@/core/query-client';
import { keys } from '@/core/query-keys';
import { useI18n } from '@/i18n/use-i18n';
import { ResultBlock } from '@/ui/accents/ResultBlock';
import { Screen } from '@/ui/Screen';

import { endRestriction } from './restriction-api';

interface ReinstatedProps {
  busy: boolean;
  /** Leads into the app once this is done. */
  onContinue: (first: () => Promise<void>) => void;
}

const RESTRICTION = hashKey(keys.account.restriction);

async function beginAnew(): Promise<void> {
  await endRestriction();
  // All that was read before is out of date, but for this screen's own record: it stays until the next one comes.
  void queryClient.invalidateQueries({ predicate: ({ queryHash }) => queryHash !== RESTRICTION });
}

/** The restriction has been lifted. */
export function Reinstated({ busy, onContinue }: ReinstatedProps) {
  const { t } = useI18n();
  return (
    <Screen testID="restricted-reinstated">
      <ResultBlock
        tone="success"
        title={t('j7.u.restricted.reinstatedTitle')}
        body={t('j7.u.restricted.reinstatedBody')}
        action={{
          label: t('j7.restore.continue'),
          loading: busy,
          onPress: () => onContinue(beginAnew),
          testID: 'restricted-continue',
        }}
      />
    </Screen>
  );
}
