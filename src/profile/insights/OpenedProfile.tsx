import { useLocalSearchParams } from 'expo-router';
import { useState } from 'react';
import { StyleSheet, View } from 'react-native';

import type { InterestedInYouPerson } from '@/core/wire/insights';
import { cityIn, goalText, jobLabel } from '@/i18n/labels';
import { dotted } from '@/i18n/listed';
import { useI18n } from '@/i18n/use-i18n';
import { useVerifyGate } from '@/identity/use-verify-gate';
import { useScreenshotGuard } from '@/safety/screenshot-guard';
import { shotGuardOf } from '@/safety/shot-rules';
import { VerifiedBadge } from '@/ui/atoms/VerifiedBadge';
import { Button } from '@/ui/controls/Button';
import { PushedHeader } from '@/ui/controls/headers';
import { DG } from '@/ui/glyphs/glyphs';
import { Icon } from '@/ui/Icon';
import { Photo } from '@/ui/Photo';
import { Screen } from '@/ui/Screen';
import { onPhoto, useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';
import { useGoBack } from '@/ui/use-go-back';
import { useOnceInFront } from '@/ui/use-once-in-front';

import { nameAge } from '../lines';
import { useInterestedInYou } from './insights-api';
import { useAnswer } from './use-answer';

/** One of those who are interested, to be answered. */
export function OpenedProfile() {
  const { id } = useLocalSearchParams<{ id: string }>();
  const { t } = useI18n();
  const people = useInterestedInYou().data?.people;
  // The list loses them while the screen is still on its way out.
  const [passed, setPassed] = useState<InterestedInYouPerson>();
  useOnceInFront(!!passed, useGoBack('/profile/insights'));

  const person = passed ?? people?.find((each) => each.id === id && !each.unavailable);
  if (person) return <Opened person={person} onPassed={() => setPassed(person)} />;
  return (
    <Screen testID="j7-insights-person">
      <PushedHeader title={t('j7.u.insights.title')} mark={false} />
      {people && (
        <Txt v="hint" color="fg2">
          {t('j7.u.insights.unavailableTile')}
        </Txt>
      )}
    </Screen>
  );
}

interface OpenedProps {
  person: InterestedInYouPerson;
  onPassed: () => void;
}

function Opened({ person, onPassed }: OpenedProps) {
  const { c } = useTheme();
  const { t, lang } = useI18n();
  const { guard, sheet } = useVerifyGate();
  const { like, pass, sending } = useAnswer(person, onPassed);
  const { protect, name } = shotGuardOf([person]);
  const notice = useScreenshotGuard(protect, name);

  const facts = dotted(
    jobLabel(lang, person.job),
    cityIn(lang, { cityNameEn: null, ...person }),
    goalText(lang, 'j4.card.goal', person.goal),
  );

  const footer = person.mutual ? (
    <Txt v="hint" color="fg2" align="center">
      {t('j7.glances.responded', { name: person.firstName })}
    </Txt>
  ) : (
    <>
      <View style={styles.answers}>
        <Button
          kind="outline"
          width="flex"
          label={t('j7.u.insights.notNow')}
          onPress={pass}
          testID="j7-insights-notnow"
          style={styles.roomy}
        />
        <Button
          width="flex"
          icon={DG.mutual}
          label={t('j7.u.insights.interestedCta')}
          loading={sending}
          onPress={() => guard('interest', like, { name: person.firstName })}
          testID="j7-insights-interested"
          style={styles.roomy}
        />
      </View>
      <Txt v="hint" color="fg3" align="center">
        {t('j7.u.insights.mutualNote')}
      </Txt>
    </>
  );

  return (
    <Screen scroll gutter={18} footer={footer} testID="j7-insights-person">
      <PushedHeader
        title={nameAge(lang, person.firstName, person.age)}
        mark={false}
        end={person.verified && <VerifiedBadge size={16} />}
      />
      <View style={[styles.frame, { backgroundColor: c.well }]}>
        <Photo uri={person.photoUrl} />
        <View style={styles.chip}>
          <Icon as={DG.interest} size={14} color={onPhoto.mark} />
          <Txt v="pill" color={onPhoto.mark}>
            {t('j7.u.insights.chip')}
          </Txt>
        </View>
      </View>
      {!!facts && (
        <Txt v="preview" color="fg2">
          {facts}
        </Txt>
      )}
      {sheet}
      {notice}
    </Screen>
  );
}

const styles = StyleSheet.create({
  frame: { aspectRatio: 0.88, borderRadius: 22, overflow: 'hidden', alignItems: 'flex-start', padding: 12 },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: 6,
    minHeight: 28,
    paddingHorizontal: 10,
    borderRadius: 999,
    backgroundColor: onPhoto.chip,
  },
  roomy: { paddingHorizontal: 6 },
  answers: { flexDirection: 'row', gap: 10, paddingVertical: 6 },
});
