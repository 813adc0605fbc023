import { router } from 'expo-router';
import { useState } from 'react';

import { useI18n } from '@/i18n/use-i18n';
import { PageScreen } from '@/ui/page-scaffolds';
import { CardRow } from '@/ui/rows/CardRow';
import { useOnceInFront } from '@/ui/use-once-in-front';

import { BlockDialog } from '../BlockDialog';
import { InfoCard, MarkTile } from '../kit';
import { nextHref } from '../report-links';
import { useLeaveFlow, useReportedPerson } from './use-report-flow';

export function ReportUnsafe() {
  const { t } = useI18n();
  const { id, flow } = useReportedPerson();
  const [asking, setAsking] = useState(false);
  const [done, setDone] = useState(false);
  useOnceInFront(done, useLeaveFlow(flow));

  return (
    <>
      <PageScreen title={t('j6.unsafe.title')} testID="unsafe-step">
        <InfoCard tone="advice" text={t('j6.unsafe.card')} />
        <CardRow
          index={0}
          lead={<MarkTile tone="advice" />}
          title={t('j6.unsafe.help')}
          sub={t('j6.unsafe.helpSub')}
          onPress={() => router.push('/safety/urgent')}
          testID="unsafe-help"
        />
        <CardRow
          index={1}
          lead={<MarkTile tone="ink" />}
          title={t('j6.unsafe.report')}
          sub={t('j6.unsafe.reportSub')}
          onPress={() =>
            router.push(nextHref(id, 'details', { ...flow, category: 'unsafe', priority: true }))
          }
          testID="unsafe-report"
        />
        {!flow.blocked && (
          <CardRow
            index={2}
            lead={<MarkTile tone="brick" />}
            title={t('j6.unsafe.block')}
            sub={t('j6.unsafe.blockSub')}
            onPress={() => setAsking(true)}
            testID="unsafe-block"
          />
        )}
      </PageScreen>
      <BlockDialog
        open={asking}
        userId={id}
        name={flow.name}
        onClose={() => setAsking(false)}
        onBlocked={() => setDone(true)}
      />
    </>
  );
}
