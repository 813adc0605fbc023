import { useQuery } from '@tanstack/react-query';
import { router } from 'expo-router';
import { useEffect } from 'react';
import { StyleSheet, View } from 'react-native';

import { myLocationQuery } from '@/core/location-api';
import { track } from '@/core/telemetry/analytics';
import type { MyProfile } from '@/core/wire/profile';
import { cityIn, useJobLabel } from '@/i18n/labels';
import { auto } from '@/i18n/bidi';
import type { TextKey } from '@/i18n/translate';
import { useI18n } from '@/i18n/use-i18n';
import { Button } from '@/ui/controls/Button';
import { TextLink } from '@/ui/links';
import { Screen } from '@/ui/Screen';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { AboutHeader } from './AboutHeader';
import { answered, FIELDS, TOTAL, type Field } from './fields';
import { Grid } from './Grid';
import { HubPreview } from './hub/HubPreview';
import { HubTile } from './hub/HubTile';
import { Ring } from './hub/Ring';
import { fieldHref } from './links';
import { hubValue } from './value-texts';

/** What an unanswered tile promises: the seconds it takes, or discretion. */
const TILE_ESTIMATE: Record<Field, number | TextKey> = {
  height: 5,
  exercise: 3,
  education: 10,
  languages: 5,
  birth_country: 5,
  smoking: 3,
  alcohol: 3,
  religion: 'about.tile.religionHint',
  weight: 'about.tile.weightHint',
};

interface HubProps {
  me: MyProfile;
  onBack?: () => void;
  onContinue: () => void;
  onLater?: () => void;
  inSetup?: boolean;
  /** While what `onContinue` or `onLater` began is being saved. */
  busy?: boolean;
}

/** The nine facts at a glance, each a tile that opens its own screen. */
export function Hub({ me, onBack, onContinue, onLater, inSetup = false, busy = false }: HubProps) {
  const { c } = useTheme();
  const { t, lang } = useI18n();
  const jobLabel = useJobLabel();
  const place = useQuery({ ...myLocationQuery, retry: false }).data;
  const city = cityIn(lang, place) || null;
  const job = me.job?.visible ? jobLabel(me.job) : null;
  const filled = answered(me.about);
  const all = filled.length === TOTAL;

  useEffect(() => track('about_hub_view'), []);

  const lineOf = (field: Field) => {
    if (filled.includes(field)) return hubValue(lang, me.about, field) ?? '';
    const estimate = TILE_ESTIMATE[field];
    return typeof estimate === 'number' ? t('about.hub.secs', { n: estimate }) : t(estimate);
  };
  const open = (field: Field) => {
    if (busy) return;
    track('about_tile_open', { field });
    router.navigate(fieldHref(field, inSetup));
  };
  const later = () => {
    track('about_hub_later');
    onLater?.();
  };

  const footer = (
    <>
      <Button
        label={t(all ? 'about.hub.allDone' : 'about.hub.continue')}
        loading={busy}
        onPress={onContinue}
        testID="about-hub-continue"
      />
      {onLater && !all && (
        <TextLink label={t('about.hub.later')} disabled={busy} onPress={later} testID="about-hub-later" />
      )}
    </>
  );

  return (
    <Screen scroll gap={10} footer={footer} testID="about-hub">
      <AboutHeader onBack={onBack}>
        <Ring done={filled.length} total={TOTAL} />
      </AboutHeader>
      <View>
        <Txt v="screenTitle" accessibilityRole="header">
          {t('about.hub.title')}
        </Txt>
        <SubLine count={filled.length} />
      </View>
      <RequiredLine me={me} job={job} city={city} />
      <HubPreview me={me} job={me.job?.key === 'undisclosed' ? null : job} city={city} />
      <View style={styles.row}>
        <Txt v="groupLabel" color="fg3">
          {t('about.hub.optional')}
        </Txt>
        <View style={[styles.rule, { backgroundColor: c.edge }]} />
      </View>
      <Grid
        items={FIELDS}
        columns={3}
        render={(field, index) => (
          <HubTile
            field={field}
            index={index}
            line={lineOf(field)}
            filled={filled.includes(field)}
            onPress={() => open(field)}
          />
        )}
      />
    </Screen>
  );
}

/** How many facts a line names by a word. */
type Some = 2 | 3 | 4 | 5 | 6 | 7 | 8;

const SUB_LINES: Partial<Record<number, TextKey>> = {
  0: 'about.hub.sub.none',
  1: 'about.hub.sub.one',
  [TOTAL]: 'about.hub.sub.all',
};

function SubLine({ count }: { count: number }) {
  const { t } = useI18n();
  const line = SUB_LINES[count];
  return (
    <Txt size={14} color="fg2">
      {line ? t(line) : t('about.hub.sub.some', { count: t(`about.hub.count.${count as Some}`) })}
    </Txt>
  );
}

function RequiredLine({
  me: { profile },
  job,
  city,
}: {
  me: MyProfile;
  job: string | null;
  city: string | null;
}) {
  const { c } = useTheme();
  const { t, digits } = useI18n();
  const values = { name: profile?.first_name, age: profile?.age ? digits(profile.age) : null, job, city };
  const facts = (['name', 'age', 'job', 'city'] as const).filter((fact) => values[fact]);
  if (!facts.length) return null;
  return (
    <View style={[styles.row, styles.required]}>
      <View style={[styles.dot, { backgroundColor: c.verified }]} />
      <Txt v="meta" color="fg3">
        {t('about.hub.required')}
      </Txt>
      {facts.map((fact, index) => (
        <Txt key={fact} v="meta" color="fg3">
          {t(`about.hub.req.${fact}`)}{' '}
          <Txt v="meta" weight={700} color="fg2">
            {auto(values[fact] ?? '')}
          </Txt>
          {index < facts.length - 1 && ' ·'}
        </Txt>
      ))}
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', columnGap: 10 },
  rule: { flex: 1, height: 1 },
  required: { flexWrap: 'wrap', columnGap: 5 },
  dot: { width: 7, height: 7, borderRadius: 4 },
});
