import { router } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import { useMyLocation } from '@/core/location-api';
import { useI18n } from '@/i18n/use-i18n';
import { useVerification } from '@/identity/verification-api';
import { FocusTarget } from '@/ui/FocusTarget';
import { CardRow } from '@/ui/rows/CardRow';
import { GroupedCard } from '@/ui/rows/GroupedCard';
import { GroupLabel } from '@/ui/rows/GroupLabel';
import { SettingsRow } from '@/ui/rows/SettingsRow';
import { Screen } from '@/ui/Screen';
import { Accordion } from '@/ui/states/Accordion';
import { Txt } from '@/ui/Txt';

import { MarkTile } from '../kit';
import { usePrivacy } from '../safety-api';
import { standingOf } from '../standing';
import { SafetyHeader } from './SafetyHeader';
import { StatusCard, SummaryCard } from './standing-cards';
import { UnsafePicker } from './UnsafePicker';

export function SafetyCenter() {
  const { t } = useI18n();
  const verification = useVerification().data;
  const privacy = usePrivacy().data;
  const location = useMyLocation().data;
  const standing = standingOf(verification?.state, privacy, location?.source);
  const [picking, setPicking] = useState(false);

  const actions = [
    { id: 'unsafe', tone: 'advice', onPress: () => setPicking(true) },
    { id: 'tips', tone: 'ink', onPress: () => router.push('/safety-tips') },
    { id: 'blocked', tone: 'brick', onPress: () => router.push('/safety/blocked') },
  ] as const;

  return (
    <>
      <Screen scroll gutter={0} gap={0} contentStyle={styles.page} testID="safety-centre">
        <SafetyHeader />
        <View style={styles.body}>
          <StatusCard standing={standing} />
          {actions.map(({ id, tone, onPress }, index) => (
            <FocusTarget key={id} id={id} radius={16}>
              <CardRow
                index={index}
                lead={<MarkTile tone={tone} />}
                title={t(`j6.row.${id}`)}
                sub={t(`j6.row.${id}Sub`)}
                onPress={onPress}
                testID={`safety-${id}`}
              />
            </FocusTarget>
          ))}
          <SummaryCard standing={standing} />
          <Questions />
          <Settings />
        </View>
      </Screen>
      <UnsafePicker open={picking} onClose={() => setPicking(false)} />
    </>
  );
}

const QUESTIONS = [
  ['j6.faq.who', 'j6.faq.whoAnswer'],
  ['j6.faq.report', 'j6.u.faqReportAnswer'],
  ['j6.faq.blocking', 'j6.u.faqBlockingAnswer'],
  ['j6.faq.date', 'j6.u.faqDateAnswer'],
] as const;

function Questions() {
  const { t } = useI18n();
  const [open, setOpen] = useState<number | null>(0);
  return QUESTIONS.map(([question, answer], index) => (
    <Accordion
      key={question}
      title={t(question)}
      open={open === index}
      onToggle={() => setOpen(open === index ? null : index)}
      testID={`safety-faq-${index}`}
    >
      <Txt size={13.5} color="fg2">
        {t(answer)}
      </Txt>
    </Accordion>
  ));
}

function Settings() {
  const { t } = useI18n();
  return (
    <View style={styles.group}>
      <GroupLabel>{t('j6.u.settingsGroup')}</GroupLabel>
      <GroupedCard>
        <FocusTarget id="urgent">
          <SettingsRow
            label={t('j6.urgent.title')}
            onPress={() => router.push('/safety/urgent')}
            testID="safety-urgent"
          />
        </FocusTarget>
        <SettingsRow
          label={t('j6.u.settingsPrivacy')}
          onPress={() => router.push('/safety/privacy')}
          testID="safety-privacy"
        />
        <FocusTarget id="blockNumber">
          <SettingsRow
            label={t('j6.u.settingsNumber')}
            onPress={() => router.push('/safety/block-number')}
            testID="safety-block-number"
          />
        </FocusTarget>
      </GroupedCard>
    </View>
  );
}

const styles = StyleSheet.create({
  // The header's dots run up behind the status bar.
  page: { paddingTop: 0 },
  body: { gap: 12, paddingHorizontal: 20 },
  group: { gap: 8, marginTop: 8 },
});
