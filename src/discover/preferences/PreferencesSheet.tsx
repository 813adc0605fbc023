import { BuildingsIcon } from 'phosphor-react-native/src/icons/Buildings';
import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';

import { useMyLocation } from '@/core/location-api';
import { GENDERS } from '@/core/wire/common';
import { cityIn } from '@/i18n/labels';
import { useI18n } from '@/i18n/use-i18n';
import { toggled } from '@/profile-setup/lists';
import { Chip } from '@/ui/atoms/Chip';
import { Button } from '@/ui/controls/Button';
import { SheetTop } from '@/ui/controls/headers';
import { RowChevron } from '@/ui/glyphs/small-glyphs';
import { Icon } from '@/ui/Icon';
import { TextLink } from '@/ui/links';
import { flatLook } from '@/ui/looks';
import { OutOfReach } from '@/ui/OutOfReach';
import { Sheet, SheetScrollView } from '@/ui/overlay/Sheet';
import { PressableScale } from '@/ui/PressableScale';
import { useTheme } from '@/ui/theme';
import { Txt } from '@/ui/Txt';

import { AgeRange } from './AgeRange';
import { draftOf, OFFERED_GOALS, resetDraft, type PreferencesDraft } from './filters-model';
import { useDraft, useOwnFilters, useSaveFilters } from './use-own-filters';

interface PreferencesSheetProps {
  open: boolean;
  /** What the member changed before going on to the advanced preferences, from which they are back. */
  unsaved: Partial<PreferencesDraft>;
  onClose: () => void;
  onCity: () => void;
  onAdvanced: (unsaved: Partial<PreferencesDraft>) => void;
  onTravel: () => void;
}

/** Whom the member wants to see. Applying saves, closes the sheet and loads the deck anew. */
export function PreferencesSheet({ open, ...form }: PreferencesSheetProps) {
  const { t } = useI18n();
  return (
    <Sheet open={open} onClose={form.onClose} label={t('j4.prefs.title')} top={70} testID="preferences-sheet">
      <SheetTop title={t('j4.prefs.title')} />
      <Form {...form} />
    </Sheet>
  );
}

function Form({ unsaved, onClose, onCity, onAdvanced, onTravel }: Omit<PreferencesSheetProps, 'open'>) {
  const theme = useTheme();
  const { t, lang } = useI18n();
  const city = cityIn(lang, useMyLocation().data);
  const { filters, gender } = useOwnFilters();
  const { saving, save } = useSaveFilters();
  const { draft, changes, change } = useDraft(filters, (saved) => draftOf(saved, gender), unsaved);

  return (
    <>
      <SheetScrollView style={styles.scroller} contentContainerStyle={styles.body}>
        <OutOfReach when={saving} style={styles.form}>
          <Section label={t('j4.prefs.lookingFor')}>
            {GENDERS.map((each) => (
              <Chip
                key={each}
                kind="preference"
                label={t(`j4.prefs.see.${each}`)}
                selected={draft.see.includes(each)}
                onPress={() => change({ see: toggled(draft.see, each) })}
                testID={`see-${each}`}
              />
            ))}
          </Section>
          <View>
            <View style={styles.line}>
              <Label>{t('j4.prefs.age')}</Label>
              <Txt size={14} weight={600} tabular testID="age-value">
                {t('j4.prefs.ageValue', { min: draft.ageMin, max: draft.ageMax })}
              </Txt>
            </View>
            <AgeRange
              value={{ low: draft.ageMin, high: draft.ageMax }}
              onChange={({ low, high }) => change({ ageMin: low, ageMax: high })}
            />
          </View>
          <Section label={t('j4.prefs.city')}>
            <PressableScale
              accessibilityLabel={`${t('j4.prefs.city')}: ${city}`}
              onPress={onCity}
              testID="prefs-city"
              style={[styles.line, styles.city, flatLook(theme, 'field', 'edge')]}
            >
              <Icon as={BuildingsIcon} size={20} color="fg2" />
              <Txt v="rowLabel" style={styles.fill}>
                {city}
              </Txt>
              <Txt v="preview" color="fg3">
                {t('j4.prefs.change')}
              </Txt>
            </PressableScale>
          </Section>
          <Section label={t('j4.prefs.intention')}>
            {OFFERED_GOALS.map((goal) => (
              <Chip
                key={goal}
                kind="preference"
                label={t(`j4.prefs.goal.${goal}`)}
                selected={draft.goals.includes(goal)}
                onPress={() => change({ goals: toggled(draft.goals, goal) })}
                testID={`goal-${goal}`}
              />
            ))}
          </Section>
          <View>
            <Way
              label={t('j4.prefs.moreFilters')}
              onPress={() => onAdvanced(changes)}
              testID="prefs-advanced"
            />
            <Way label={t('j4.prefs.travel')} onPress={onTravel} testID="prefs-travel" />
          </View>
        </OutOfReach>
      </SheetScrollView>
      <View style={styles.line}>
        <TextLink
          label={t('j4.prefs.reset')}
          onPress={() => change(resetDraft(draft, gender))}
          disabled={saving}
          testID="prefs-reset"
        />
        <Button
          kind="ink"
          width="flex"
          label={t('j4.prefs.apply')}
          loading={saving}
          // Before the saved filters are known, the defaults would overwrite them.
          disabled={!filters || !draft.see.length}
          onPress={() => save(draft, onClose)}
          testID="prefs-apply"
        />
      </View>
    </>
  );
}

function Label({ children }: { children: string }) {
  return (
    <Txt size={12.5} lh={20} weight={500} color="fg3" accessibilityRole="header">
      {children}
    </Txt>
  );
}

function Section({ label, children }: { label: string; children: ReactNode }) {
  return (
    <View style={styles.section}>
      <Label>{label}</Label>
      <View style={styles.chips}>{children}</View>
    </View>
  );
}

function Way({ label, onPress, testID }: { label: string; onPress: () => void; testID: string }) {
  const { c } = useTheme();
  return (
    <PressableScale
      onPress={onPress}
      testID={testID}
      style={[styles.line, styles.way, { borderColor: c.divider }]}
    >
      <Txt v="rowLabel" style={styles.fill}>
        {label}
      </Txt>
      <RowChevron />
    </PressableScale>
  );
}

const styles = StyleSheet.create({
  // Wider than its content, or it would cut the halo of a thumb at either end.
  scroller: { marginHorizontal: -8 },
  body: { paddingHorizontal: 8, paddingTop: 4 },
  form: { gap: 18 },
  section: { gap: 8 },
  chips: { flexDirection: 'row', flexWrap: 'wrap', gap: 8 },
  line: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', gap: 10 },
  city: { flex: 1, minHeight: 52, paddingHorizontal: 14, borderRadius: 14 },
  way: { minHeight: 63, borderTopWidth: 1 },
  fill: { flex: 1 },
});
