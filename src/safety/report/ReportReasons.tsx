import { router, useIsFocused } from 'expo-router';
import { ChatTextIcon } from 'phosphor-react-native/src/icons/ChatText';
import { DotsThreeIcon } from 'phosphor-react-native/src/icons/DotsThree';
import { IdentificationCardIcon } from 'phosphor-react-native/src/icons/IdentificationCard';
import { MoneyIcon } from 'phosphor-react-native/src/icons/Money';
import { UserCircleDashedIcon } from 'phosphor-react-native/src/icons/UserCircleDashed';
import { useEffect, useEffectEvent, useState } from 'react';

import { ApiError } from '@/core/errors';
import { listed } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { IconTile } from '@/ui/atoms/IconTile';
import { Button } from '@/ui/controls/Button';
import { TextLink } from '@/ui/links';
import { useApiErrorToast } from '@/ui/overlay/error-copy';
import { PageScreen } from '@/ui/page-scaffolds';
import { CardRow } from '@/ui/rows/CardRow';
import { useStage } from '@/ui/Stage';
import { LoadingOverlay } from '@/ui/states/LoadingOverlay';
import { Txt } from '@/ui/Txt';
import { useGoBack } from '@/ui/use-go-back';
import { useOnceInFront } from '@/ui/use-once-in-front';

import { InfoCard, Intro, MarkTile } from '../kit';
import { nextHref, type ReportFlow } from '../report-links';
import { useReportedPerson } from './use-report-flow';

const REASONS = [
  { category: 'inappropriate', title: 'j6.reasons.content', icon: ChatTextIcon },
  { category: 'fake', title: 'j6.reasons.fake', icon: UserCircleDashedIcon },
  { category: 'money', title: 'j6.reasons.money', icon: MoneyIcon },
  { category: 'under_18', title: 'j6.reasons.underage', icon: IdentificationCardIcon },
  { category: 'other', title: 'j6.reasons.other', icon: DotsThreeIcon },
] as const;

export function ReportReasons() {
  const { t } = useI18n();
  const goBack = useGoBack();
  const focused = useIsFocused();
  const showError = useApiErrorToast();
  const { id, flow, relation } = useReportedPerson();
  const [anyway, setAnyway] = useState(false);
  useStage(anyway);

  const { error } = relation;
  const tell = useEffectEvent(() => focused && showError(error));
  useEffect(() => {
    if (error) tell();
  }, [error]);
  useOnceInFront(error instanceof ApiError && error.status === 404, goBack);

  // Only the first attempt is waited for: offline or after a failure the report goes on without the relation.
  if (relation.isLoading && !relation.isFetchedAfterMount) {
    return (
      <PageScreen title={t('j6.reasons.title')}>
        <LoadingOverlay visible={focused} />
      </PageScreen>
    );
  }

  if (flow.blocked && !anyway) {
    return (
      <PageScreen
        title={t('j6.already.title', { name: flow.name })}
        testID="report-already"
        footer={
          <>
            <Button
              kind="ink"
              label={t('j6.already.report')}
              onPress={() => setAnyway(true)}
              testID="report-anyway"
            />
            <TextLink label={t('j6.already.enough')} onPress={goBack} testID="report-enough" />
          </>
        }
      >
        <InfoCard tone="brick" text={t('j6.already.body')} />
      </PageScreen>
    );
  }

  return <Reasons id={id} flow={flow} />;
}

function Reasons({ id, flow }: { id: string; flow: ReportFlow }) {
  const { t, lang } = useI18n();
  return (
    <PageScreen title={t('j6.reasons.title')} testID="report-reasons">
      {!!flow.name && <Intro>{t('j6.reasons.intro', { name: flow.name })}</Intro>}
      <CardRow
        index={0}
        advice
        strong={false}
        lead={<MarkTile tone="advice" />}
        title={t('j6.reasons.unsafe')}
        label={listed(lang, t('j6.reasons.unsafe'), t('j6.reasons.priority'))}
        trailing={
          <Txt size={12} lh={18} color="adviceText">
            {t('j6.reasons.priority')}
          </Txt>
        }
        onPress={() => router.push(nextHref(id, 'unsafe', { ...flow, category: 'unsafe', priority: true }))}
        testID="report-reason-unsafe"
      />
      {REASONS.map(({ category, title, icon }, i) => (
        <CardRow
          key={category}
          index={i + 1}
          strong={false}
          lead={<IconTile icon={icon} />}
          title={t(title)}
          onPress={() => router.push(nextHref(id, 'details', { ...flow, category, priority: false }))}
          testID={`report-reason-${category}`}
        />
      ))}
    </PageScreen>
  );
}
