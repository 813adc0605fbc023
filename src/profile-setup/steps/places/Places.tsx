import { useState, type ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import Animated from 'react-native-reanimated';

import { useMyLocation } from '@/core/location-api';
import { useMemberQuery } from '@/core/member-query';
import { keys } from '@/core/query-keys';
import type { Place } from '@/core/wire/profile';
import { MAX_PLACES } from '@/core/wire/profile-options';
import { cityIn } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';
import { useUnfinished } from '@/shell/use-unfinished';
import { feedback } from '@/ui/feedback';
import { DG, Dg } from '@/ui/glyphs/glyphs';
import { fadeIn, useRm } from '@/ui/motion';
import { useSettled } from '@/ui/search/use-settled';
import { useStage } from '@/ui/Stage';
import { Txt } from '@/ui/Txt';
import { useOpened } from '@/ui/use-opened';

import { IconField } from '../../IconField';
import { profileApi } from '../../profile-api';
import { useEditing } from '../../wizard/step-nav';
import type { StepProps } from '../../wizard/step-values';
import { StepFooter } from '../../wizard/StepFooter';
import { StepShell } from '../../wizard/StepShell';
import { useCommit } from '../../wizard/use-commit';
import { useWhySheet } from '../../wizard/use-why-sheet';
import { Rising } from '../Rising';
import { StepNote } from '../StepNote';

import { PlaceChip } from './PlaceChip';
import { PlaceRow } from './PlaceRow';

const SEARCH_PAUSE_MS = 250;

export function Places({ me, commit, skip }: StepProps<'places'>) {
  const { t, lang } = useI18n();
  const rm = useRm();
  const editing = useEditing();
  const why = useWhySheet(t('j3.whyBody.places'));
  const [chosen, choose] = useUnfinished('places', me.places);
  const [text, setText] = useState('');
  const full = chosen.length >= MAX_PLACES;
  useStage(chosen.length, true);

  const term = useSettled(text.trim(), SEARCH_PAUSE_MS);
  const search = useMemberQuery({
    queryKey: keys.places(term),
    queryFn: ({ signal }) => profileApi.searchPlaces(term, signal),
    enabled: term !== '' && !full,
    staleTime: 60_000,
  });
  const found = (search.data?.places ?? []).filter((place) => !chosen.some(({ id }) => id === place.id));

  const mine = useMyLocation().data;
  const city = cityIn(lang, mine) || (search.data?.city?.name ?? '');

  function add(place: Place) {
    feedback('select');
    choose([...chosen, place]);
    setText('');
  }

  // Once places have been sent, none is an answer that must be sent too, and no longer a step skipped.
  const [answered, setAnswered] = useState(false);
  const { busy, submit } = useCommit(async () => {
    if (skip && !answered && !chosen.length && !me.places.length) return skip();
    setAnswered(true);
    await profileApi.setPlaces(chosen);
    await commit({});
  });

  return (
    <StepShell
      busy={busy}
      testID="step-places"
      title={t('j3.places.title')}
      sub={t('j3.places.sub')}
      compact
      footer={
        <StepFooter
          label={t(editing ? 'j3.save' : 'j3.continue')}
          busy={busy}
          onPress={submit}
          link={why.link}
          noSkip
        />
      }
    >
      {chosen.length > 0 && (
        <Animated.View entering={fadeIn(rm, { duration: 200 })} style={styles.chips}>
          {chosen.map((place) => (
            <PlaceChip
              key={place.id}
              place={place}
              onRemove={() => choose(chosen.filter(({ id }) => id !== place.id))}
            />
          ))}
        </Animated.View>
      )}
      <Search done={search.isSuccess}>
        <IconField
          icon={DG.search}
          inkFocus
          shadow
          value={text}
          onChangeText={setText}
          placeholder={t('j3.places.searchIn', { city })}
          editable={!full}
          returnKeyType="search"
          testID="places-search"
          end={
            !full &&
            city !== '' && (
              <View style={styles.line}>
                <Dg name="pin" size={14} color="fg2" />
                <Txt v="pill" color="fg2">
                  {city}
                </Txt>
              </View>
            )
          }
        />
        <View style={styles.line}>
          <Dg name="nearby" size={14} color="fg3" />
          <Txt v="hint" color="fg3" style={styles.helper}>
            {t('j3.places.helper', { city })}
          </Txt>
        </View>
        {full && <StepNote>{t('j3.places.limit')}</StepNote>}
        {!full && (
          <View>
            {found.map((place, index) => (
              <Rising key={place.id} index={index}>
                <PlaceRow place={place} onAdd={() => add(place)} />
              </Rising>
            ))}
            {found.length === 0 && search.isSuccess && text !== '' && (
              <StepNote>{t('j3.places.none')}</StepNote>
            )}
          </View>
        )}
      </Search>
      {why.sheet}
    </StepShell>
  );
}

/** What is found stands below the field: the two go up together, or a small phone's keyboard would hide it. */
function Search({ done, children }: { done: boolean; children: ReactNode }) {
  return (
    <View ref={useOpened(done)} style={styles.search}>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  search: { gap: 12 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', gap: 5 },
  helper: { flex: 1 },
});
